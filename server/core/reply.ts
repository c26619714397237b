/** The platform answers every request with HTTP 200. The result is in `code`. */
export const ok = (data: unknown = null, msg = '操作成功') => ({ code: 200, msg, data })
export const errorReply = (msg: string, code = 500) => ({ code, msg, data: null })

/** Error that ends a request with the reply `errorReply`, wherever it is thrown. */
export class RequestError extends Error {
  constructor(
    msg: string,
    readonly code = 500,
  ) {
    super(msg)
  }
}

let lastId = 1_860_000_000_000_000_000n

/** Ids have 19 digits and are sent as strings. */
export const newId = () => String(++lastId)
