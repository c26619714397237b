import { expect, test, vi } from 'vitest'
import { findExisting, findExistingOrNew, findRowById } from './recordFinders'

const find = async (id: string) => (id === '7' ? { id, state: 'passed', type: 'grain' } : null)
const orNew = findExistingOrNew(find)

test.each([
  ['a stored record', orNew, { id: 7, type: 2 }, { id: '7', state: 'passed', type: 2 }],
  ['none to edit without its id', orNew, { type: 2 }, undefined],
  ['none that is gone', orNew, { id: '8', type: 2 }, undefined],
  ['nothing of a new one', orNew, { id: '7', name: 'a', type: 1 }, { type: 1 }],
  ['no new one where it must exist', findExisting(find), { name: 'a', type: 1 }, undefined],
])('a link loads %s', async (_, finder, named, brought) => {
  expect(await finder({ state: 'forged', ...named })).toEqual(brought)
})

test.each([
  ['is found on a later page', 'b1', 2, 'b'],
  ['is in none of all its pages', 'gone', 2, 'b'],
  ['is sought no further where the server repeats itself', 'gone', 9, 'a'],
])('a record %s', async (_, id, total, second) => {
  const list = vi.fn(async ({ pageNum }: { pageNum: number }) => {
    return { code: 200, data: { rows: [{ id: pageNum === 1 ? 'a1' : `${second}1` }], total } }
  })
  expect((await findRowById(id, list))?.id).toBe(id === 'gone' ? undefined : id)
  expect(list).toHaveBeenCalledTimes(2)
})
