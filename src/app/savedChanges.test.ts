import { expect, test, vi } from 'vitest'
import { countChange, findIds, loadForForm, rememberChanges, trackWrite } from './savedChanges'

test('a form waits only for other forms’ saves of the same record, at most 10 seconds', async () => {
  vi.useFakeTimers()
  void trackWrite(new Promise(() => {}), ['17', '4'], true)
  void trackWrite(new Promise(() => {}), ['19'])
  const hasChanged = rememberChanges()
  const load = vi.fn(async (id: string) => ({ data: { id } }))
  await loadForForm(() => load('18'))
  await loadForForm(() => load('19'))
  expect(load).toHaveBeenCalledTimes(2)
  const loading = loadForForm(() => load('17'))
  await vi.advanceTimersByTimeAsync(9_999)
  expect(load).toHaveBeenCalledTimes(3)
  await vi.advanceTimersByTimeAsync(1)
  await loading
  expect(load).toHaveBeenCalledTimes(4)
  // A save without a response may have been stored.
  expect([{ id: '17' }, { id: '18' }, undefined].map(hasChanged)).toEqual([true, false, true])
  vi.useRealTimers()
})

test('a form loads its record again if a save ends meanwhile: the first response may contain the old values', async () => {
  const load = vi.fn(async () => ({ data: { id: '17' } }))
  const loading = loadForForm(load)
  countChange(['17'])
  await loading
  expect(load).toHaveBeenCalledTimes(2)
})

test.each([
  ['/machines/17', {}, ['17']],
  ['/machines?id=17&password=x', {}, ['17']],
  ['/machines', { id: 17, idCard: '430', plots: [{ dkbm: '18' }], photo: null }, ['17', '18']],
  ['/machines', { machineIds: '17,18' }, ['17', '18']],
  ['/machines', ['17', '18'], ['17', '18']],
  ['/checks', { dkbms: ['17', '18'] }, ['17', '18']],
])('returns the ids in a request, but not the values of other fields: %s %j', (path, data, ids) => {
  expect(findIds(path, data).slice(2)).toEqual(ids)
})
