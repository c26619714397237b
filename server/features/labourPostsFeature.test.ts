import { beforeAll, expect, test } from 'vitest'
import { wgs84_to_gcj02 } from '../../src/utils/coordinates'
import { newToken, personByPhone } from '../core/people'
import { createPlatform, type Platform } from '../core/platform'
import { labourMarket } from './labourPostsFeature'

type Row = Record<string, unknown>
const jyztid = '1760000000000000003'
const owner = '13800000003'
const worker = '13800000001'

let platform: Platform
beforeAll(async () => {
  platform = await createPlatform([labourMarket])
})

async function ask(phone: string, method: 'GET' | 'POST', path: string, sent: object = {}) {
  const reply = await platform.inject({
    method,
    url: `/portal/api${path}`,
    headers: phone ? { authorization: `Bearer ${newToken(personByPhone(phone)!)}` } : {},
    ...(method === 'POST' ? { payload: sent } : { query: sent as Record<string, string> }),
  })
  return reply.json<{ code: number; data: Row & { records: Row[]; rows: Row[] } }>()
}

const [jd, wd] = wgs84_to_gcj02(112.96, 28.2)
async function newPost() {
  const post = { jyztid, bt: '摘柚子', supplyOrDemand: 0, jg: '面议', jd, wd }
  return (await ask(owner, 'POST', '/tJyztLwxq', post)).data
}

test('a post is found from where the asker stands, and named for its side', async () => {
  const { id } = await newPost()
  const near = { supplyOrDemand: '0', distance: '10', jd: '112.96', wd: '28.2', bt: '摘柚子' }
  const { data } = await ask('', 'GET', '/app/tJyztLwxq/getPageList', near)
  expect(data.records[0]).toMatchObject({ id, distance: '0.0', laborType: '找工人' })
  const far = await ask('', 'GET', '/app/tJyztLwxq/getPageList', { ...near, jd: '113.3' })
  expect(far.data.records).toEqual([])
})

test('who applies once is known to the owner alone, and read once he has looked', async () => {
  const { id: lwxqId } = await newPost()
  const detail = (phone: string) => ask(phone, 'GET', `/app/tJyztLwxq/${String(lwxqId)}`)
  const isApply = async (phone: string) => (await detail(phone)).data.isApply
  expect([await isApply(''), await isApply(worker), await isApply(owner)]).toEqual([
    0,
    0,
    undefined,
  ])

  const application = { lwxqId, jyztId: 'any', name: '田小满', phone: '1', introduce: '能来' }
  const apply = (phone: string) => ask(phone, 'POST', '/app/tJyztWorkApply', application)
  expect((await apply('')).code).toBe(401)
  expect((await apply(worker)).code).toBe(200)
  expect((await apply(worker)).code).toBe(500)
  expect((await apply(owner)).code).toBe(500)
  expect(await isApply(worker)).toBe(1)

  const list = (phone: string, isCheck: string) =>
    ask(phone, 'GET', '/app/tJyztWorkApply/list', { jyztId: jyztid, lwxqId, isCheck })
  expect((await list(worker, '0')).data.rows).toEqual([])
  const [row] = (await list(owner, '0')).data.rows
  const path = `/app/tJyztWorkApply/${String(row?.id)}`
  expect((await ask(worker, 'GET', path)).code).toBe(500)
  expect((await ask(owner, 'GET', path)).data).toMatchObject({ name: '田小满', phone: '1' })
  expect((await list(owner, '1')).data.rows).toHaveLength(1)
})
