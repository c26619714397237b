/** Reply to a successful request. Failed requests usually return HTTP 200, too: the app checks `code`. */
export const ok = (data: unknown = null, msg = '操作成功') => ({ code: 200, msg, data })
export const createErrorReply = (msg: string, code = 500) => ({ code, msg, data: null })

/** Error that any code may throw while handling a request. Its message and code become the reply. */
export class RequestError extends Error {
  constructor(
    msg: string,
    readonly code = 500,
  ) {
    super(msg)
  }
}

let lastId = 1_860_000_000_000_000_000n

/** Returns a new id of 19 digits, as a string. */
export const createId = () => String(++lastId)
