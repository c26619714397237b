import {
  type ApiReply,
  createErrorCheck,
  getReplyCode,
  request,
  type RequestOptions,
} from './request'
import { withQuery } from './transport'

/** Thrown if a call gets no usable reply, for example because the connection was lost or a gateway replied instead. */
export class NoResponseError extends Error {
  /** No error message should be shown, for example because the user has left the page. */
  isSilent = false
}

/** Converts a response body to a reply with a numeric `code` and without null rows. Throws if it isn't a reply. */
export function parseReply<Data>(body: unknown): ApiReply<Data> {
  const reply = (body ?? {}) as Partial<ApiReply<Data>>
  const code = getReplyCode(reply)
  // The server's codes start at 200, so this isn't a valid server reply.
  if (!(code >= 200)) throw new NoResponseError('The reply is not the server’s own')
  return { ...(reply as ApiReply<Data>), code, data: removeNulls(reply.data) as Data }
}

const listFields = ['rows', 'records']

/**
 * Removes nulls that stand for deleted rows, at any depth, and replaces null `rows` and `records` with empty lists.
 * Keeps nulls beside plain values in a list: they have a meaning in chart data.
 */
function removeNulls(data: unknown): unknown {
  if (typeof data !== 'object' || data === null) return data
  if (Array.isArray(data)) {
    const isRowList = data.every((row) => typeof row === 'object')
    return isRowList ? data.filter((row) => row !== null).map(removeNulls) : data
  }
  // Mutates the record in place, to save time: a reply may have thousands of rows, and most have no nulls.
  const record = data as Record<string, unknown>
  for (const [field, value] of Object.entries(record)) {
    if (value === null && listFields.includes(field)) record[field] = []
    else if (typeof value === 'object') record[field] = removeNulls(value)
  }
  return record
}

/** Sends a request. Throws `NoResponseError` if no valid reply arrives. */
export async function call<Data>(
  path: string,
  data: unknown,
  method: string,
  options: RequestOptions = {},
) {
  const shouldShowError = createErrorCheck(method, options)
  try {
    return parseReply<Data>(await request(path, data, method, '', {}, options))
  } catch (cause) {
    throw Object.assign(new NoResponseError(`${path} got no answer`, { cause }), {
      isSilent: !shouldShowError(),
    })
  }
}

/**
 * Repeats a read once if the connection was lost: switching between Wi-Fi and mobile data breaks running requests.
 * Doesn't repeat it after a server error or a timeout.
 */
export async function readWithRetry<Reply>(sendRequest: () => Promise<Reply>) {
  try {
    return await sendRequest()
  } catch (error) {
    const isConnectionLost = error instanceof NoResponseError && error.cause instanceof TypeError
    if (!isConnectionLost) throw error
    return sendRequest()
  }
}

interface CallOptions<Input> extends RequestOptions {
  /**
   * Fields that the server expects in the query as well as in the body, so not for a GET. If it expects them only in the
   * query, use `call(withQuery(path, input), {}, 'post')`.
   */
  queryKeys?: Extract<keyof Input, string>[]
}

const createCallFactory =
  (method: 'get' | 'post' | 'put' | 'delete', defaultOptions: RequestOptions = {}) =>
  <Data, Input = void>(path: string, { queryKeys = [], ...options }: CallOptions<Input> = {}) =>
  (input: Input) => {
    const record = (input ?? {}) as Partial<Input>
    const queryFields = Object.fromEntries(queryKeys.map((field) => [field, record[field] ?? '']))
    return call<Data>(withQuery(path, queryFields), record, method, {
      ...defaultOptions,
      ...options,
    })
  }

/** These functions define server calls: `export const getNews = get<Rows<News>, Page>('/brenu/api/news/list')`. */
export const get = createCallFactory('get')
export const post = createCallFactory('post')
export const put = createCallFactory('put')
export const del = createCallFactory('delete')
/** Defines a read for which the server expects a POST. */
export const getByPost = createCallFactory('post', { isWrite: false })

/** Wraps a call whose `data` is null for an empty list: the new call returns an empty array instead. */
export const withNullAsEmptyList =
  <Row, Input>(sendRequest: (input: Input) => Promise<ApiReply<Row[] | null>>) =>
  async (input: Input): Promise<ApiReply<Row[]>> => {
    const { data, ...reply } = await sendRequest(input)
    return { ...reply, data: data ?? [] }
  }

/** Defines a call that loads the record at `path` + id. */
export const getById =
  <Data>(path: string) =>
  (id: string) =>
    call<Data>(path + encodeURIComponent(id), {}, 'get')

/** Defines a call that deletes the record at `path` + id. */
export const removeById = (path: string) => (id: string) =>
  call<null>(path + encodeURIComponent(id), {}, 'delete')
