import { type ApiReply, rememberAsker, replyCode, request, type Teller } from './request'
import { withQuery } from './transport'

/** The server gave no answer of its own: none at all, half of one, or some gateway answered for it. */
export class NoAnswer extends Error {
  /** The page that looked it up is gone: nobody waits for it. */
  isUnheard = false
}

/** What counts as the server's own reply. */
export function readReply<Data>(body: unknown): ApiReply<Data> {
  const reply = (body ?? {}) as Partial<ApiReply<Data>>
  const code = replyCode(reply)
  // The server has no codes below 200, so the user could not be told what one means.
  if (!(code >= 200)) throw new NoAnswer('The reply is not the server’s own')
  return { ...(reply as ApiReply<Data>), code, data: withoutGaps(reply.data) as Data }
}

const lists = ['rows', 'records']

/**
 * The server leaves a null where a row is gone, at any depth, and in place of an empty list. Pages never see them.
 * Among bare values a null is kept: in the figures of a chart it has a meaning.
 */
function withoutGaps(data: unknown): unknown {
  if (typeof data !== 'object' || data === null) return data
  if (Array.isArray(data)) {
    const holdsRows = data.every((row) => typeof row === 'object')
    return holdsRows ? data.filter((row) => row !== null).map(withoutGaps) : data
  }
  // In place: a reply may have thousands of rows, and most have no gap.
  const record = data as Record<string, unknown>
  for (const [field, value] of Object.entries(record)) {
    if (value === null && lists.includes(field)) record[field] = []
    else if (typeof value === 'object') record[field] = withoutGaps(value)
  }
  return record
}

/** One call. An answer that isn't the server's own fails like a lost network. */
export async function call<Data>(path: string, data: unknown, method: string, tells?: Teller) {
  const isHeard = rememberAsker(method, tells)
  try {
    return readReply<Data>(await request(path, data, method, '', {}, tells))
  } catch (cause) {
    throw Object.assign(new NoAnswer(`${path} got no answer`, { cause }), { isUnheard: !isHeard() })
  }
}

/**
 * Asks once more when the line has lost a look-up: a phone that changes between Wi-Fi and its own network breaks what is
 * under way. A server that fails, or keeps silent, is left in peace.
 */
export async function lookUp<Reply>(ask: () => Promise<Reply>) {
  try {
    return await ask()
  } catch (error) {
    const isLost = error instanceof NoAnswer && error.cause instanceof TypeError
    if (!isLost) throw error
    return ask()
  }
}

interface CallOptions<Input> {
  /**
   * Fields that the server also wants written into the address. Where it wants them there alone, write
   * `call(withQuery(path, input), {}, 'post')`.
   */
  inPath?: Extract<keyof Input, string>[]
  /** Who tells the user of a refusal. */
  tells?: Teller
}

const caller =
  (method: 'get' | 'post' | 'put' | 'delete') =>
  <Data, Input = void>(path: string, { inPath = [], tells }: CallOptions<Input> = {}) =>
  (input: Input) => {
    const record = (input ?? {}) as Partial<Input>
    const written = Object.fromEntries(inPath.map((field) => [field, record[field] ?? '']))
    return call<Data>(withQuery(path, written), record, method, tells)
  }

/** One row of an API module: `export const getNews = get<Rows<News>, Page>('/brenu/api/news/list')`. */
export const get = caller('get')
export const post = caller('post')
export const put = caller('put')
export const del = caller('delete')

/** A list call whose answer is always a list: the server sends null for one without rows. */
export const listOf =
  <Row, Input>(ask: (input: Input) => Promise<ApiReply<Row[] | null>>) =>
  async (input: Input): Promise<ApiReply<Row[]>> => {
    const { data, ...reply } = await ask(input)
    return { ...reply, data: data ?? [] }
  }

/** A record by its id, which ends the path. */
export const getById =
  <Data>(path: string) =>
  (id: string) =>
    call<Data>(path + encodeURIComponent(id), {}, 'get')

/** Deletes a record by its id, which ends the path. */
export const removeById = (path: string) => (id: string) =>
  call<null>(path + encodeURIComponent(id), {}, 'delete')
