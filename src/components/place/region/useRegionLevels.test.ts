/*
 * Runs the level-by-level region picker against a mocked server call. Each test creates its own
 * picker, brings it to some state through `restore` or `choose`, and then looks at what its levels
 * hold or what its calls return. Late, failed or null replies take the place of the default one to
 * show when a level counts as loaded.
 */
import { beforeEach, expect, it, vi } from 'vitest'
import { getLowerRegions } from '@/api/place/regionCalls'
import { useRegionLevels } from './useRegionLevels'

vi.mock('@/api/place/regionCalls')

const region = (code: string) => ({ code, name: `区域${code}` })
const regionsReply = (...codes: string[]) => ({ code: 200, msg: '', data: codes.map(region) })
const regionCodes = ({ levels }: ReturnType<typeof useRegionLevels>) =>
  levels.map(({ regions }) => regions.map(({ code }) => code).join())

beforeEach(() => {
  // Appends a digit to the parent's code, so a list shows which parent it was requested for: '12'
  // gives '121' and '122'.
  vi.mocked(getLowerRegions).mockImplementation(async (input) => {
    const code = input?.code ?? ''
    return regionsReply(`${code}1`, `${code}2`)
  })
})

it('restores a path and loads the regions of all its levels and of the next one', async () => {
  const picker = useRegionLevels(4)
  // Two chosen regions load the levels 0 to 2; the fourth stays closed and lists nothing.
  await picker.restore([region('1'), region('12')])
  expect(regionCodes(picker)).toEqual(['1,2', '11,12', '121,122', ''])
})

it('reopening a level keeps its regions and clears the levels below', async () => {
  const picker = useRegionLevels(4)
  await picker.restore([region('1'), region('12')])
  picker.reopen(1)
  expect(regionCodes(picker)).toEqual(['1,2', '11,12', '', ''])
  expect(picker.levels.map(({ chosenRegion }) => chosenRegion?.code)).toEqual([
    '1',
    undefined,
    undefined,
    undefined,
  ])
})

it('ignores a late response after the user has chosen another region', async () => {
  const picker = useRegionLevels(2)
  await picker.restore([])
  let sendReply = (_: ReturnType<typeof regionsReply>) => {}
  // Only the first request hangs until `sendReply`; the second gets the default reply.
  vi.mocked(getLowerRegions).mockReturnValueOnce(new Promise((resolve) => (sendReply = resolve)))
  const first = picker.choose(0, region('1'))
  const second = picker.choose(0, region('2'))
  expect(await second).toBe(true)
  // Fills a level object that the second choice has already replaced, so the first call returns
  // false.
  sendReply(regionsReply('11'))
  expect(await first).toBe(false)
  expect(regionCodes(picker)).toEqual(['1,2', '21,22'])
})

it('loads a level again after a failure', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  const picker = useRegionLevels(2)
  await picker.restore([])
  vi.mocked(getLowerRegions).mockRejectedValueOnce(new Error('offline'))
  expect(await picker.choose(0, region('1'))).toBe(false)
  expect(picker.levels[1]?.state).toBe('failed')
  expect(await picker.load(1)).toBe(true)
  expect(regionCodes(picker)).toEqual(['1,2', '11,12'])
})

it('treats null as an empty list, except for the provinces', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  const picker = useRegionLevels(2)
  vi.mocked(getLowerRegions).mockResolvedValue({ code: 200, msg: '', data: null })
  // Loads level 1, where null means that nothing lies below.
  expect(await picker.choose(0, region('1'))).toBe(true)
  expect(await picker.load(0)).toBe(false)
})
