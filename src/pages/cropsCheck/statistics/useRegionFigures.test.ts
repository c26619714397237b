import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { type AuthorisedRegion, getCheckStatistics } from '@/api/survey/cropsCheckAuditCalls'
import { currentToast } from '@/app/messages'
import { storage } from '@/device/storage'
import { useRegionFigures } from './useRegionFigures'

vi.mock('@/api/survey/cropsCheckAuditCalls', () => ({ getCheckStatistics: vi.fn() }))

const createRegion = (id: string) =>
  ({ id, zzhcCode: `code ${id}`, taskId: 'task', allocationId: id }) as AuthorisedRegion
const list = [{ taskName: '早稻', list: [createRegion('a'), createRegion('b')] }]
const createReply = (dkNum: number) =>
  ({ code: 200, msg: '', data: { list, dkdto: [{ dkNum }] } }) as never
/** Response with the totals of all regions combined. */
const allRegionsReply = createReply(99)

beforeEach(() => storage.clear())

function mountPanel() {
  let panel!: ReturnType<typeof useRegionFigures>
  mount({
    setup() {
      panel = useRegionFigures()
      return () => null
    },
  })
  return panel
}
const getShownFigures = ({ figures }: ReturnType<typeof useRegionFigures>) => [
  figures.value?.region?.id,
  figures.value?.dkdto?.[0]?.dkNum,
]

test('after a failed request, still shows the previous region and its figures', async () => {
  vi.mocked(getCheckStatistics)
    .mockResolvedValueOnce(allRegionsReply)
    .mockResolvedValueOnce(createReply(1))
  const panel = mountPanel()
  await flushPromises()
  expect(getShownFigures(panel)).toEqual(['a', 1])
  expect(getCheckStatistics).toHaveBeenLastCalledWith(
    expect.objectContaining({ regionCode: 'code a', taskId: 'task' }),
  )
  vi.mocked(getCheckStatistics).mockRejectedValueOnce(new Error('no network'))
  await panel.choose(createRegion('b'))
  expect(getShownFigures(panel)).toEqual(['a', 1])
  vi.mocked(getCheckStatistics).mockResolvedValueOnce(createReply(2))
  await panel.reload()
  expect(getShownFigures(panel)).toEqual(['b', 2])
})

test.each([
  ['the stored region if the user is still responsible for it', createRegion('b'), ['b', 2]],
  [
    'the first region if the user is no longer responsible for the stored one',
    { ...createRegion('b'), zzhcCode: 'other' },
    ['a', 2],
  ],
])('initially shows %s', async (_, storedRegion, expectedFigures) => {
  storage.set('selectedRegion', storedRegion)
  vi.mocked(getCheckStatistics)
    .mockResolvedValueOnce(allRegionsReply)
    .mockResolvedValueOnce(createReply(2))
  const panel = mountPanel()
  await flushPromises()
  expect(getShownFigures(panel)).toEqual(expectedFigures)
  expect(storage.get('selectedRegion') !== undefined).toBe(expectedFigures[0] === 'b')
  vi.mocked(getCheckStatistics).mockReset()
})

test('shows no error toast if another region is chosen before the response arrives', async () => {
  vi.mocked(getCheckStatistics)
    .mockResolvedValueOnce(allRegionsReply)
    .mockResolvedValue(createReply(1))
  const panel = mountPanel()
  await flushPromises()
  currentToast.value = undefined
  let respond!: () => void
  vi.mocked(getCheckStatistics)
    .mockResolvedValueOnce(createReply(2))
    .mockReturnValueOnce(new Promise((resolve) => (respond = () => resolve(createReply(1)))))
  const firstChoice = panel.choose(createRegion('b'))
  const secondChoice = panel.choose(createRegion('a'))
  await firstChoice
  expect(currentToast.value).toBeUndefined()
  respond()
  await secondChoice
  expect(getShownFigures(panel)).toEqual(['a', 1])
})
