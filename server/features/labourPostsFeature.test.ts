/*
 * Runs the labour market through its HTTP routes: publishing a post, searching by distance,
 * applying for the work and reading the applications. The tests share one platform and its data,
 * so each creates its own post and follows it by id. `sendRequest` acts as the person with the
 * given phone number, or as a guest if the number is empty.
 */
import { beforeAll, expect, test } from 'vitest'
import { wgs84ToGcj02 } from '../../src/utils/coordinates'
import { createToken, personByPhone } from '../core/people'
import { createPlatform, type Platform } from '../core/platform'
import { addLabourMarketRoutes } from './labourPostsFeature'

type Row = Record<string, unknown>
/**
 * The tests rely on the owner being allowed to edit this entity, and the worker not.
 */
const jyztid = '1760000000000000003'
const ownerPhone = '13800000003'
const workerPhone = '13800000001'

let platform: Platform
beforeAll(async () => {
  platform = await createPlatform([addLabourMarketRoutes])
})

/**
 * Sends `params` as the body of a POST or the query of a GET. A phone number that isn't empty must
 * belong to an existing person. Callers check the `code` in the body, not the HTTP status.
 */
async function sendRequest(
  phone: string,
  method: 'GET' | 'POST',
  path: string,
  params: object = {},
) {
  const reply = await platform.inject({
    method,
    url: `/portal/api${path}`,
    headers: phone ? { authorization: `Bearer ${createToken(personByPhone(phone)!)}` } : {},
    ...(method === 'POST' ? { payload: params } : { query: params as Record<string, string> }),
  })
  return reply.json<{ code: number; data: Row & { records: Row[]; rows: Row[] } }>()
}

/**
 * Posts store GCJ-02 while searches send WGS-84, so the position is converted here. Searching from
 * the original point must then give '0.0'.
 */
const [jd, wd] = wgs84ToGcj02(112.96, 28.2)
async function createPost() {
  // With the price '面议' no pay period is required. The number 0 is stored as the text '0'.
  const post = { jyztid, bt: '摘柚子', supplyOrDemand: 0, jg: '面议', jd, wd }
  return (await sendRequest(ownerPhone, 'POST', '/tJyztLwxq', post)).data
}

test('lists a labour post only within the search distance, with its type as text', async () => {
  const { id } = await createPost()
  const nearbyQuery = {
    supplyOrDemand: '0',
    distance: '10',
    jd: '112.96',
    wd: '28.2',
    bt: '摘柚子',
  }
  const { data } = await sendRequest('', 'GET', '/app/tJyztLwxq/getPageList', nearbyQuery)
  expect(data.records[0]).toMatchObject({ id, distance: '0.0', laborType: '找工人' })
  // At this latitude, 0.34 degrees of longitude is about 33 km, well beyond the 10 km limit.
  const distantReply = await sendRequest('', 'GET', '/app/tJyztLwxq/getPageList', {
    ...nearbyQuery,
    jd: '113.3',
  })
  expect(distantReply.data.records).toEqual([])
})

test('a post accepts one application per user; opening it requires permission and marks it as read', async () => {
  const { id: lwxqId } = await createPost()
  const loadDetail = (phone: string) =>
    sendRequest(phone, 'GET', `/app/tJyztLwxq/${String(lwxqId)}`)
  const isApply = async (phone: string) => (await loadDetail(phone)).data.isApply
  // The guest and the worker could still apply and get 0. For the owner the field is missing.
  expect([await isApply(''), await isApply(workerPhone), await isApply(ownerPhone)]).toEqual([
    0,
    0,
    undefined,
  ])

  // The server replaces this `jyztId` with the entity of the post. Otherwise the owner's list
  // below would stay empty.
  const application = { lwxqId, jyztId: 'any', name: '田小满', phone: '1', introduce: '能来' }
  const apply = (phone: string) => sendRequest(phone, 'POST', '/app/tJyztWorkApply', application)
  expect((await apply('')).code).toBe(401)
  expect((await apply(workerPhone)).code).toBe(200)
  // The worker is refused for applying twice, the owner for applying to their own post.
  expect((await apply(workerPhone)).code).toBe(500)
  expect((await apply(ownerPhone)).code).toBe(500)
  expect(await isApply(workerPhone)).toBe(1)

  const listApplications = (phone: string, isCheck: string) =>
    sendRequest(phone, 'GET', '/app/tJyztWorkApply/list', { jyztId: jyztid, lwxqId, isCheck })
  // Rows the worker may not read are filtered out, so the reply is an empty list and not an error.
  expect((await listApplications(workerPhone, '0')).data.rows).toEqual([])
  const [row] = (await listApplications(ownerPhone, '0')).data.rows
  const path = `/app/tJyztWorkApply/${String(row?.id)}`
  expect((await sendRequest(workerPhone, 'GET', path)).code).toBe(500)
  expect((await sendRequest(ownerPhone, 'GET', path)).data).toMatchObject({
    name: '田小满',
    phone: '1',
  })
  // The owner's request above set `isCheck` to 1, so the application now appears under the other
  // filter value.
  expect((await listApplications(ownerPhone, '1')).data.rows).toHaveLength(1)
})
