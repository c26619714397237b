/** The platform answers every call with HTTP 200 and tells the outcome in `code`. */
export const ok = (data: unknown = null, msg = '操作成功') => ({ code: 200, msg, data })
export const refuse = (msg: string, code = 500) => ({ code, msg, data: null })

/** Thrown anywhere in a call, it ends the call with `refuse`. */
export class Refusal extends Error {
  constructor(
    msg: string,
    readonly code = 500,
  ) {
    super(msg)
  }
}

let lastId = 1_860_000_000_000_000_000n

/** Ids have 19 digits and travel as text. */
export const newId = () => String(++lastId)
