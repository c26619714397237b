/*
 * Tests adding village records through the real routes on one platform, with requests injected
 * instead of sent over a network. The first test posts each kind of record as two different
 * people, and the second reads back the plan which that test added, so it fails when run alone.
 */
import { beforeAll, expect, test } from 'vitest'
import { createToken, personByPhone } from '../core/people'
import { createPlatform, type Platform } from '../core/platform'
import { villages } from '../data/villagesSamples'
import { addVillageLayerRoutes } from './villageLayersFeature'
import { addVillagePostRoutes } from './villagePostsFeature'
import { addVillageResourceRoutes } from './villageResourcesFeature'

let platform: Platform
beforeAll(async () => {
  platform = await createPlatform([
    addVillageLayerRoutes,
    addVillageResourceRoutes,
    addVillagePostRoutes,
  ])
})

const { id: villageId, dictCode: code } = villages[0]!
const mapData = { type: 'FeatureCollection', features: [] }

/**
 * Returns the `code` from the reply's body, not the HTTP status. The phone must belong to a known
 * person, since a token is created for them.
 */
async function postRecord(phone: string, url: string, payload: object) {
  const headers = { authorization: `Bearer ${createToken(personByPhone(phone)!)}` }
  const reply = await platform.inject({ url, method: 'POST', payload, headers })
  return reply.json<{ code: number }>().code
}

test.each([
  ['/portal/api/villagePlan', { name: '新桥', type: 'dljtgh01,dljtgh,', code, mapData }],
  ['/portal/api/villageHomestay', { title: '小院', code, mapData }],
  ['/portal/api/villageCulture', { title: '戏台', type: '2', code, mapData }],
  ['/portal/api/tVillageResourse/mh/inputResourse', { resourseName: '晒谷坪', xzqh: code }],
])('only the official of the village can add a record with POST %s', async (url, record) => {
  expect(await postRecord('13800000003', url, record)).toBe(500)
  expect(await postRecord('13800000006', url, record)).toBe(200)
})

// The plan was saved with type "dljtgh01,dljtgh,": its first part leads to the label, its second
// matches `type=dljtgh` here.
test('lists a new village plan by type, with its map data as a JSON string', async () => {
  const url = `/portal/api/villagePlan/getAllByVillageId?villageId=${villageId}&type=dljtgh&isShow=1`
  const { data } = (await platform.inject({ url })).json<{ data: Record<string, string>[] }>()
  expect(data[0]).toMatchObject({
    name: '新桥',
    typeText: '村道',
    mapData: JSON.stringify(mapData),
  })
})
