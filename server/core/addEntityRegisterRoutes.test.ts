import { beforeEach, expect, test } from 'vitest'
import { addEntityRegisterRoutes } from './addEntityRegisterRoutes'
import { newToken, personByPhone } from './people'
import { createPlatform, type Platform } from './platform'

const owner = '13800000003'
const stranger = '13800000002'
const administrator = '13800000008'
const entity = '1760000000000000003'

let platform: Platform
beforeEach(async () => {
  platform = await createPlatform([
    (served) =>
      addEntityRegisterRoutes<{ id: string; jyztid: string }>(served, {
        rows: [
          { id: '1', jyztid: entity },
          { id: '2', jyztid: '1760000000000000013' },
        ],
        owner: 'jyztid',
        list: { path: '/tools', entityParam: 'businessId' },
        add: '/tools',
        update: '/tools',
        remove: '/tools/:id',
      }),
  ])
})

async function sendRequest(
  phone: string,
  method: 'GET' | 'POST' | 'PUT' | 'DELETE',
  payload?: object,
) {
  const paths: Partial<Record<string, string>> = {
    GET: `/tools?businessId=${entity}`,
    DELETE: '/tools/1',
  }
  const url = paths[method] ?? '/tools'
  const headers = { authorization: `Bearer ${newToken(personByPhone(phone)!)}` }
  const reply = await platform.inject({ method, url, payload, headers })
  return reply.json<{ code: number; data: { total: number } }>()
}

test.each([
  [owner, 1, 200],
  [administrator, 1, 200],
  [stranger, 0, 500],
])(
  '%s finds %i records of an entity, and changing them returns code %i',
  async (who, found, code) => {
    expect((await sendRequest(who, 'GET')).data.total).toBe(found)
    expect((await sendRequest(who, 'POST', { jyztid: entity })).code).toBe(code)
    expect((await sendRequest(who, 'PUT', { id: '1', name: 'x' })).code).toBe(code)
    expect((await sendRequest(who, 'DELETE')).code).toBe(code)
  },
)

test("an owner can't move a record to another owner's entity", async () => {
  expect((await sendRequest(owner, 'PUT', { id: '1', jyztid: '1760000000000000002' })).code).toBe(
    500,
  )
})
