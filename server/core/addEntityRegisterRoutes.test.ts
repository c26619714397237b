/*
 * Checks who can list and change the records of one entity, by sending requests as its owner, an
 * administrator and a stranger. The requests modify the rows, so each test starts with a new
 * platform and two records, of which only the first belongs to `entityId`.
 */
import { beforeEach, expect, test } from 'vitest'
import { addEntityRegisterRoutes } from './addEntityRegisterRoutes'
import { createToken, personByPhone } from './people'
import { createPlatform, type Platform } from './platform'

const ownerPhone = '13800000003'
const strangerPhone = '13800000002'
const administratorPhone = '13800000008'
const entityId = '1760000000000000003'

let platform: Platform
beforeEach(async () => {
  platform = await createPlatform([
    (server) =>
      addEntityRegisterRoutes<{ id: string; jyztid: string }>(server, {
        rows: [
          { id: '1', jyztid: entityId },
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
  // POST and PUT have no entry and fall back to `/tools`.
  const paths: Partial<Record<string, string>> = {
    GET: `/tools?businessId=${entityId}`,
    DELETE: '/tools/1',
  }
  const url = paths[method] ?? '/tools'
  const headers = { authorization: `Bearer ${createToken(personByPhone(phone)!)}` }
  const reply = await platform.inject({ method, url, payload, headers })
  return reply.json<{ code: number; data: { total: number } }>()
}

// Administrators also get 1, not 2, because the list keeps only rows of the requested entity.
// Strangers get an empty list, not an error.
test.each([
  [ownerPhone, 1, 200],
  [administratorPhone, 1, 200],
  [strangerPhone, 0, 500],
])(
  'the user with phone %s can list %i records of the entity, and gets code %i when changing them',
  async (phone, recordCount, code) => {
    // The order matters: POST would raise the total, and PUT needs the record that DELETE removes.
    expect((await sendRequest(phone, 'GET')).data.total).toBe(recordCount)
    expect((await sendRequest(phone, 'POST', { jyztid: entityId })).code).toBe(code)
    expect((await sendRequest(phone, 'PUT', { id: '1', name: 'x' })).code).toBe(code)
    expect((await sendRequest(phone, 'DELETE')).code).toBe(code)
  },
)

// The owner may edit record 1 as it is stored, so the refusal comes from the second check, on the
// record with its changes.
test("an owner can't move a record to another owner's entity", async () => {
  expect(
    (await sendRequest(ownerPhone, 'PUT', { id: '1', jyztid: '1760000000000000002' })).code,
  ).toBe(500)
})
