import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { type AuthorisedRegion, getCheckStatistics } from '@/api/survey/cropsCheckAuditCalls'
import { currentToast } from '@/app/messages'
import { storage } from '@/device/storage'
import { useRegionFigures } from './useRegionFigures'

vi.mock('@/api/survey/cropsCheckAuditCalls', () => ({ getCheckStatistics: vi.fn() }))

const region = (id: string) =>
  ({ id, zzhcCode: `code ${id}`, taskId: 'task', allocationId: id }) as AuthorisedRegion
const list = [{ taskName: '早稻', list: [region('a'), region('b')] }]
const reply = (dkNum: number) =>
  ({ code: 200, msg: '', data: { list, dkdto: [{ dkNum }] } }) as never
/** Response with the totals of all regions combined. */
const sums = reply(99)

beforeEach(() => storage.clear())

function open() {
  let panel!: ReturnType<typeof useRegionFigures>
  mount({
    setup() {
      panel = useRegionFigures()
      return () => null
    },
  })
  return panel
}
const shown = ({ figures }: ReturnType<typeof useRegionFigures>) => [
  figures.value?.region?.id,
  figures.value?.dkdto?.[0]?.dkNum,
]

test('after a failed request, the previous region stays with its own figures', async () => {
  vi.mocked(getCheckStatistics).mockResolvedValueOnce(sums).mockResolvedValueOnce(reply(1))
  const panel = open()
  await flushPromises()
  expect(shown(panel)).toEqual(['a', 1])
  expect(getCheckStatistics).toHaveBeenLastCalledWith(
    expect.objectContaining({ regionCode: 'code a', taskId: 'task' }),
  )
  vi.mocked(getCheckStatistics).mockRejectedValueOnce(new Error('no network'))
  await panel.choose(region('b'))
  expect(shown(panel)).toEqual(['a', 1])
  vi.mocked(getCheckStatistics).mockResolvedValueOnce(reply(2))
  await panel.reload()
  expect(shown(panel)).toEqual(['b', 2])
})

test.each([
  ['still his', region('b'), ['b', 2]],
  ['no longer his', { ...region('b'), zzhcCode: 'other' }, ['a', 2]],
])('restores the stored region only if it is still authorised (%s)', async (_, stored, figures) => {
  storage.set('selectedRegion', stored)
  vi.mocked(getCheckStatistics).mockResolvedValueOnce(sums).mockResolvedValueOnce(reply(2))
  const panel = open()
  await flushPromises()
  expect(shown(panel)).toEqual(figures)
  expect(storage.get('selectedRegion') !== undefined).toBe(figures[0] === 'b')
  vi.mocked(getCheckStatistics).mockReset()
})

test('shows no error toast if another region is chosen before the response arrives', async () => {
  vi.mocked(getCheckStatistics).mockResolvedValueOnce(sums).mockResolvedValue(reply(1))
  const panel = open()
  await flushPromises()
  currentToast.value = undefined
  let answer!: () => void
  vi.mocked(getCheckStatistics)
    .mockResolvedValueOnce(reply(2))
    .mockReturnValueOnce(new Promise((resolve) => (answer = () => resolve(reply(1)))))
  const first = panel.choose(region('b'))
  const second = panel.choose(region('a'))
  await first
  expect(currentToast.value).toBeUndefined()
  answer()
  await second
  expect(shown(panel)).toEqual(['a', 1])
})
