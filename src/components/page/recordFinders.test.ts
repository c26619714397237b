import { expect, test, vi } from 'vitest'
import { findExisting, findExistingOrNew, findRowById } from './recordFinders'

const find = async (id: string) => (id === '7' ? { id, state: 'passed', type: 'grain' } : null)
const findOrCreate = findExistingOrNew(find)

test.each([
  ['a stored record', findOrCreate, { id: 7, type: 2 }, { id: '7', state: 'passed', type: 2 }],
  ['the edit form, without an id', findOrCreate, { type: 2 }, undefined],
  ['a deleted record', findOrCreate, { id: '8', type: 2 }, undefined],
  ['the form for a new record', findOrCreate, { id: '7', name: 'a', type: 1 }, { type: 1 }],
  [
    'a new record, on a page that needs an existing one',
    findExisting(find),
    { name: 'a', type: 1 },
    undefined,
  ],
])('never uses the record data in a link to %s', async (_, finder, linkQuery, pageRecord) => {
  expect(await finder({ state: 'forged', ...linkQuery })).toEqual(pageRecord)
})

test.each([
  ['finds a record on a later page', 'b1', 2, 'b'],
  ['returns undefined if no page has the record', 'gone', 2, 'b'],
  ['stops when the server repeats a page', 'gone', 9, 'a'],
])('`findRowById` %s', async (_, id, total, second) => {
  const list = vi.fn(async ({ pageNum }: { pageNum: number }) => {
    return { code: 200, data: { rows: [{ id: pageNum === 1 ? 'a1' : `${second}1` }], total } }
  })
  expect((await findRowById(id, list))?.id).toBe(id === 'gone' ? undefined : id)
  expect(list).toHaveBeenCalledTimes(2)
})
