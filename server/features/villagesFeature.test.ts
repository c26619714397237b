import { beforeAll, expect, test } from 'vitest'
import { createToken, people, personByPhone } from '../core/people'
import { createPlatform, type Platform } from '../core/platform'
import { entities } from '../data/entities'
import { farmProducts } from '../data/farmProducts'
import { villages } from '../data/villagesSamples'
import { addProductMarketRoutes } from './productMarketFeature'
import { addVillagePostRoutes } from './villagePostsFeature'
import { addVillageRoutes } from './villagesFeature'

let platform: Platform
beforeAll(async () => {
  platform = await createPlatform([addVillageRoutes, addVillagePostRoutes, addProductMarketRoutes])
})

async function canEdit(role: string | undefined, village: number) {
  const person = people.find((each) => each.role === role)!
  const reply = await platform.inject({
    url: `/portal/api/villagePermission/isPermission?userId=${people[5]!.userId}&villageId=${villages[village]!.id}`,
    headers: { authorization: `Bearer ${createToken(person)}` },
  })
  return reply.json<{ data: boolean }>().data
}

test('only the official of a village may edit it, even if another user sends the id of the official', async () => {
  expect(await canEdit('villageOfficial', 0)).toBe(true)
  expect(await canEdit('villageOfficial', 1)).toBe(false)
  expect(await canEdit('administrator', 0)).toBe(false)
  expect(await canEdit(undefined, 1)).toBe(false)
})

test('only the official of a village can publish its investments', async () => {
  const publish = async (phone: string, village: number) => {
    const reply = await platform.inject({
      url: '/portal/api/villageInvestment',
      method: 'POST',
      payload: { title: '老粮站招商', code: villages[village]!.dictCode },
      headers: { authorization: `Bearer ${createToken(personByPhone(phone)!)}` },
    })
    return reply.json<{ code: number }>().code
  }
  expect(await publish('13800000006', 0)).toBe(200)
  expect(await publish('13800000006', 1)).toBe(500)
  expect(await publish('13800000003', 0)).toBe(500)
})

test('a village lists the current products of its farms, and each of them can be opened', async () => {
  const [farmProduct] = farmProducts
  const { regionCode } = entities.find(({ id }) => id === farmProduct!.jyztid)!
  const request = async <Data>(url: string) =>
    (await platform.inject({ url })).json<{ code: number; data: Data }>()
  const { data } = await request<{ records: { id: string }[] }>(
    `/portal/api/mh/tJyztCp/getCpListByBusinessIdAndType?pageSize=100&code=${regionCode}`,
  )
  expect(data.records.map(({ id }) => id)).toContain(farmProduct!.id)
  for (const { id } of data.records) {
    const detail = await request(`/portal/api/mh/tJyglJyzt/productDetail?productId=${id}`)
    expect(detail.code).toBe(200)
  }
})
