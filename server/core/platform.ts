import multipart from '@fastify/multipart'
import websocket from '@fastify/websocket'
import fastify, { type FastifyInstance, type FastifyRequest } from 'fastify'
import { now } from './now'
import { type Person, personByToken } from './people'
import { createErrorReply, RequestError } from './reply'

export type Platform = FastifyInstance
/** Adds the routes of one feature. The complete mock server has those listed in `allFeatures.ts`. */
export type Feature = (platform: Platform) => void

export const tokenOf = (request: FastifyRequest) => request.headers.authorization?.split(' ')[1]

/** Returns the user who sent the request, identified by the token alone. */
export const findUser = (request: FastifyRequest): Person | undefined =>
  personByToken(tokenOf(request))

export function requireUser(request: FastifyRequest): Person {
  const person = findUser(request)
  if (!person) throw new RequestError('用户未登录', 401)
  return person
}

/** Returns the parameters of a request, from its query and its JSON body, as strings. Leaves out lists and objects. */
export function readParams({ query, body }: FastifyRequest) {
  const params: Record<string, string | undefined> = {}
  for (const [key, value] of Object.entries({ ...(body as object), ...(query as object) }))
    if (['string', 'number', 'boolean'].includes(typeof value)) params[key] = String(value)
  return params
}

/**
 * Returns the texts that an update changes. Leaves out fields that the body lacks, so that the stored ones stay. Null
 * becomes an empty string.
 */
export function readChanges<Field extends string>({ body }: FastifyRequest, fields: Field[]) {
  const input = (body ?? {}) as Partial<Record<string, string | number | null>>
  return Object.fromEntries(
    fields.filter((field) => field in input).map((field) => [field, String(input[field] ?? '')]),
  ) as Partial<Record<Field, string>>
}

/** URL paths that belong to the platform. All others belong to the app. */
export const platformPaths =
  /^\/(base|portal|brenu|zzhc|zzbt|ai|survey|images|tianditu|geoserver|legal|hosted|socket)\//

/** Parses a query. If a key is given twice, its values are joined by ",", as many servers do. */
function parseQuery(text: string) {
  const params = new URLSearchParams(text)
  return Object.fromEntries([...params.keys()].map((key) => [key, params.getAll(key).join()]))
}

/** Whether a value has at most this many levels of nesting. Recursive code would crash on very deep nesting. */
const isNestedWithin = (levels: number, value: unknown): boolean =>
  typeof value !== 'object' ||
  value === null ||
  (levels > 0 && Object.values(value).every((inner) => isNestedWithin(levels - 1, inner)))

/** Creates the mock server, with all features or some of them. All data is in memory. */
export async function createPlatform(enabledFeatures: Feature[]): Promise<Platform> {
  const platform = fastify({
    routerOptions: { querystringParser: parseQuery },
    bodyLimit: 50 * 1024 * 1024,
  })
  await platform.register(multipart, { limits: { fileSize: 200 * 1024 * 1024 } })
  await platform.register(websocket)

  platform.addHook('onSend', async (_, reply) => {
    reply.header('Date', now().toDate().toUTCString())
    reply.header('Access-Control-Allow-Origin', '*')
    // The asterisk does not cover the `Authorization` header.
    reply.header('Access-Control-Allow-Headers', 'Authorization, *')
    reply.header('Access-Control-Allow-Methods', '*')
    reply.header('Access-Control-Expose-Headers', 'imageKey, Content-Disposition')
  })
  platform.options('/*', () => '')
  // Unlike the default JSON parser, this one accepts an empty body, which DELETE requests may have.
  platform.removeContentTypeParser('application/json')
  platform.addContentTypeParser(
    'application/json',
    { parseAs: 'string' },
    async (_: FastifyRequest, body: string) => {
      try {
        const parsedBody = (body ? JSON.parse(body) : {}) as unknown
        if (isNestedWithin(100, parsedBody)) return parsedBody
      } catch {
        // Throws below.
      }
      throw new RequestError('请求内容无法识别')
    },
  )
  platform.setErrorHandler(async (error, request, reply) => {
    if (error instanceof RequestError)
      return reply.status(200).send(createErrorReply(error.message, error.code))
    console.error(request.method, request.url, error)
    return reply.status(200).send(createErrorReply('服务器出错了，请稍后再试'))
  })
  platform.setNotFoundHandler((request, reply) => {
    console.warn('no such call:', request.method, request.url)
    return reply.status(404).send(createErrorReply('没有这个接口', 404))
  })

  for (const feature of enabledFeatures) feature(platform)
  return platform
}
