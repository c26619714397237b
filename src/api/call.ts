import { type ApiReply, request } from './request'
import { withQuery } from './transport'

type Field<Input> = Extract<keyof Input, string>

const caller =
  (method: 'get' | 'post' | 'put' | 'delete') =>
  /**
   * `inPath`: fields that the server also wants written into the address. Where it wants them there
   * alone, write `request(withQuery(path, input), {}, 'post')`.
   */
  <Data, Input = void>(path: string, inPath: Field<Input>[] = []) =>
  (input: Input) => {
    const record = (input ?? {}) as Partial<Input>
    const written = Object.fromEntries(inPath.map((field) => [field, record[field] ?? '']))
    return request<ApiReply<Data>>(withQuery(path, written), record, method)
  }

/** One row of an API module: `export const getNews = get<Rows<News>, Page>('/brenu/api/news/list')`. */
export const get = caller('get')
export const post = caller('post')
export const put = caller('put')
export const del = caller('delete')

/** A record by its id, which ends the path. */
export const getById =
  <Data>(path: string) =>
  (id: string) =>
    request<ApiReply<Data>>(path + encodeURIComponent(id), {}, 'get')
