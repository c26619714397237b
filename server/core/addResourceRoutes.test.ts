/*
 * Tests the generated routes for lists, details, adding, changing and deleting with one kind of
 * record, including ownership, conversion, reviews and cancelled accounts. Requests go through
 * `call`, which logs in as the person with the given phone. Reviews finish only when a test moves
 * the clock on with `passTime`.
 */
import { beforeEach, expect, test } from 'vitest'
import { addResourceRoutes } from './addResourceRoutes'
import { rejectedWord } from './createReviewer'
import { passTime } from './now'
import { cancelAccount, createAccount, createToken, personByPhone } from './people'
import { createPlatform, type Platform } from './platform'

interface Machine {
  id: string
  jyztId: string
  name: string
  kind: string
  checked?: string
  state?: string
  reason?: string
}

const cooperative = '1760000000000000003'
const farmer = '1760000000000000002'
let platform: Platform

// Ids 0, 4 and 8 belong to the farmer, the other nine to the cooperative. Ids 0 to 5 have kind 1,
// the rest kind 12. The routes change this array in place, so each test needs a new one.
beforeEach(async () => {
  const rows: Machine[] = Array.from({ length: 12 }, (_, index) => ({
    id: String(index),
    jyztId: index % 4 ? cooperative : farmer,
    name: `${index}号插秧机`,
    kind: index < 6 ? '1' : '12',
  }))
  platform = await createPlatform([
    (server) =>
      addResourceRoutes<Machine>(server, {
        rows,
        owner: { entity: 'jyztId' },
        // Overrides whatever `checked` a new record contains, and makes the field read-only in
        // updates.
        serverFields: () => ({ checked: '0' }),
        convertInput: ({ kind = '1', ...input }) => ({ ...input, kind }),
        review: {
          pending: { state: 'waiting' },
          approved: { state: 'passed' },
          rejected: { state: 'refused' },
          reasonField: 'reason',
        },
        list: [
          {
            path: '/machines',
            exactFilters: ['kind'],
            textFilters: ['name'],
            customFilters: { above: (row, value) => Number(row.id) > Number(value) },
          },
          { path: '/machines/of/:jyztId', textFilters: ['name'], replyFormat: 'records' },
          { path: 'POST /machines/mine', visibleTo: 'owner', replyFormat: 'recordCount' },
        ],
        detail: '/machines/:id',
        add: '/machines',
        update: '/machines',
        remove: '/machines',
      }),
  ])
})

/**
 * Without a phone no person is found, and the request is sent without a token, as by a visitor who
 * isn't logged in.
 */
async function call(
  method: 'GET' | 'POST' | 'PUT' | 'DELETE',
  url: string,
  phone = '',
  payload = {},
) {
  const person = personByPhone(phone)
  const headers = person ? { authorization: `Bearer ${createToken(person)}` } : {}
  const reply = await platform.inject({ method, url, headers, payload })
  return reply.json<{ code: number; data: Machine & { rows: Machine[] } }>()
}

// The second query shows that pages have ten rows by default and that an empty filter is ignored.
// `kind=1` must not match 12, while `1,12` accepts either kind. The value 全部 switches a filter
// off; otherwise `above` would compare with NaN and find nothing.
test.each([
  ['?pageNum=2&pageSize=5', ['5', '6', '7', '8', '9'], 12],
  ['?page=2&kind=', ['10', '11'], 12],
  ['?kind=1&name=3', ['3'], 1],
  ['?above=9', ['10', '11'], 2],
  ['?kind=1,12&name=9&above=全部', ['9'], 1],
])('the query %s returns the ids %j and the total %i', async (query, ids, total) => {
  const { data } = await call('GET', `/machines${query}`)
  expect(data.rows.map((row) => row.id)).toEqual(ids)
  expect(data).toMatchObject({ total })
})

test('users can list, add, change and delete only own records, whatever owner id the request contains', async () => {
  const [farmerPhone, cooperativePhone] = ['13800000002', '13800000003']
  expect(await call('POST', '/machines/mine')).toMatchObject({ code: 401 })
  expect(await call('POST', '/machines/mine', farmerPhone)).toMatchObject({ data: { records: 3 } })
  // Naming another owner empties the list; it neither shows that owner's nine records nor falls
  // back to the farmer's three.
  expect(await call('POST', '/machines/mine', farmerPhone, { jyztId: cooperative })).toMatchObject({
    data: { records: 0 },
  })

  // Id 1 is a record of the cooperative. `checked` is a field that only the server may set.
  const forgedMachine = { id: '1', jyztId: cooperative, checked: '1', name: '收割机' }
  expect(await call('POST', '/machines', farmerPhone, forgedMachine)).toMatchObject({ code: 500 })
  const ownMachine = { ...forgedMachine, jyztId: farmer }
  const { data: addedMachine } = await call('POST', '/machines', farmerPhone, ownMachine)
  expect(addedMachine).toMatchObject({ jyztId: farmer, checked: '0', name: '收割机' })
  // The new record gets a generated id in place of the '1' that was sent.
  expect(addedMachine.id).toMatch(/^\d{19}$/)

  // The farmer doesn't own record 1. The cooperative owns it, but may not hand it over to the
  // farmer's entity; it may change the name.
  expect(await call('PUT', '/machines', farmerPhone, forgedMachine)).toMatchObject({ code: 500 })
  expect(await call('PUT', '/machines', cooperativePhone, ownMachine)).toMatchObject({ code: 500 })
  expect(await call('PUT', '/machines', cooperativePhone, forgedMachine)).toMatchObject({
    code: 200,
  })
  const { data: changedMachine } = await call('GET', '/machines/1')
  expect(changedMachine).toMatchObject({ jyztId: cooperative, kind: '1', name: '收割机' })
  // The sample rows have no `checked`, so this shows that the update dropped the value sent.
  expect(changedMachine.checked).toBeUndefined()

  // All ids are checked before the first removal, so record 0 survives although the farmer owns
  // it.
  expect(await call('DELETE', '/machines', farmerPhone, ['0', '1'])).toMatchObject({ code: 500 })
  expect(await call('GET', '/machines/0')).toMatchObject({ code: 200 })
  expect(await call('DELETE', '/machines', farmerPhone, ['0', '4'])).toMatchObject({ code: 200 })
  expect(await call('DELETE', '/machines?id=8', farmerPhone)).toMatchObject({ code: 200 })
  // Of the farmer's three sample records and the added one, 0, 4 and 8 are gone.
  expect(await call('POST', '/machines/mine', farmerPhone)).toMatchObject({ data: { records: 1 } })
})

test('converts a number in a new record to a string; rejects an object in its place, and deep nesting', async () => {
  const send = (payload: object) =>
    call('POST', '/machines', '13800000002', { jyztId: farmer, ...payload })
  // The missing `name` is filled with an empty string.
  expect(await send({ kind: 5 })).toMatchObject({ data: { name: '', kind: '5' } })
  expect(await send({ name: { first: '插秧机' } })).toMatchObject({ code: 500 })

  // Each step wraps the previous object, so the nesting is built without recursion.
  let endless: object = {}
  for (let level = 0; level < 10_000; level++) endless = { endless }
  expect(await send(endless)).toMatchObject({ code: 500, msg: '请求内容无法识别' })
})

// `kind` stays 12 although `convertInput` defaults to 1, because the stored row is merged into the
// input before the conversion.
test('an update keeps what the request leaves out, and stores what it empties', async () => {
  const changes = { id: '8', name: null }
  expect(await call('PUT', '/machines', '13800000002', changes)).toMatchObject({
    data: { name: '', kind: '12' },
  })
})

// The path selects the farmer's records 0, 4 and 8, and the query leaves only 4.
test('a list with a parameter in its path is filtered by the query', async () => {
  expect(await call('GET', `/machines/of/${farmer}?name=4`)).toMatchObject({
    data: { records: [{ id: '4' }], total: 1 },
  })
})

// The sent state `passed` has no effect, because the review first sets its pending fields, which
// also clears the reason.
test('a record that was rejected in its review can be changed, and is then reviewed again', async () => {
  const phone = '13800000002'
  const { data: addedMachine } = await call('POST', '/machines', phone, {
    jyztId: farmer,
    name: rejectedWord,
    state: 'passed',
  })
  const { id } = addedMachine
  const loadMachine = async () => (await call('GET', `/machines/${id}`)).data
  expect(addedMachine).toMatchObject({ state: 'waiting', reason: '' })
  passTime(10)
  expect(await loadMachine()).toMatchObject({
    state: 'refused',
    reason: '资料不完整，请补充后重新提交',
  })

  // The new name lacks the rejected word, so the second review ends differently.
  await call('PUT', '/machines', phone, { id, name: '收割机' })
  expect(await loadMachine()).toMatchObject({ state: 'waiting', reason: '' })
  passTime(10)
  expect(await loadMachine()).toMatchObject({ state: 'passed', reason: '' })
})

test('cancelling an account deletes its records and no others', async () => {
  const cancelledPerson = createAccount('13900000002', 'password')
  // The entity must be in place before the request, since nobody may add a record for an entity
  // they don't own.
  cancelledPerson.entities.push({ id: 'farm', name: '', shzt: '1' })
  const { data: addedMachine } = await call('POST', '/machines', cancelledPerson.phone, {
    jyztId: 'farm',
  })
  cancelAccount(cancelledPerson)
  expect(await call('GET', `/machines/${addedMachine.id}`)).toMatchObject({ code: 500 })
  // The twelve sample records are all that remain.
  expect(await call('GET', '/machines')).toMatchObject({ data: { total: 12 } })
})
