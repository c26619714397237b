// @vitest-environment node
import { beforeAll, expect, test } from 'vitest'
import { villages } from '../data/villages'
import { newToken, people } from '../people'
import { createPlatform, type Platform } from '../platform'

let platform: Platform
beforeAll(async () => {
  platform = await createPlatform()
})

async function mayEdit(role: string | undefined, village: number) {
  const person = people.find((each) => each.role === role)!
  const reply = await platform.inject({
    url: `/portal/api/villagePermission/isPermission?userId=${people[5]!.userId}&villageId=${villages[village]!.id}`,
    headers: { authorization: `Bearer ${newToken(person)}` },
  })
  return reply.json<{ data: boolean }>().data
}

test('the official alone may edit, in the village where he lives, whatever id is sent', async () => {
  expect(await mayEdit('villageOfficial', 0)).toBe(true)
  expect(await mayEdit('villageOfficial', 1)).toBe(false)
  expect(await mayEdit('administrator', 0)).toBe(false)
  expect(await mayEdit(undefined, 1)).toBe(false)
})
