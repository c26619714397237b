import { beforeAll, expect, test } from 'vitest'
import { createToken, people, personByPhone } from '../core/people'
import { createPlatform, type Platform } from '../core/platform'
import { villages } from '../data/villagesSamples'
import { addVillagePostRoutes } from './villagePostsFeature'
import { addVillageRoutes } from './villagesFeature'

let platform: Platform
beforeAll(async () => {
  platform = await createPlatform([addVillageRoutes, addVillagePostRoutes])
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
