import { beforeEach, expect, it, vi } from 'vitest'
import { getLowerRegions } from '@/api/place/regionCalls'
import { useRegionLevels } from './useRegionLevels'

vi.mock('@/api/place/regionCalls')

const region = (code: string) => ({ code, name: `区域${code}` })
const answer = (...codes: string[]) => ({ code: 200, msg: '', data: codes.map(region) })
const names = ({ levels }: ReturnType<typeof useRegionLevels>) =>
  levels.map(({ regions }) => regions.map(({ code }) => code).join())

beforeEach(() => {
  vi.mocked(getLowerRegions).mockImplementation(async (input) => {
    const code = input?.code ?? ''
    return answer(`${code}1`, `${code}2`)
  })
})

it('restores a path with the lists of all its levels and of the next one', async () => {
  const walk = useRegionLevels(4)
  await walk.restore([region('1'), region('12')])
  expect(names(walk)).toEqual(['1,2', '11,12', '121,122', ''])
})

it('reopening a level keeps its list and closes the levels below', async () => {
  const walk = useRegionLevels(4)
  await walk.restore([region('1'), region('12')])
  walk.reopen(1)
  expect(names(walk)).toEqual(['1,2', '11,12', '', ''])
  expect(walk.levels.map(({ chosen }) => chosen?.code)).toEqual([
    '1',
    undefined,
    undefined,
    undefined,
  ])
})

it('drops a late response to a choice that has changed since', async () => {
  const walk = useRegionLevels(2)
  await walk.restore([])
  let reply = (_: ReturnType<typeof answer>) => {}
  vi.mocked(getLowerRegions).mockReturnValueOnce(new Promise((resolve) => (reply = resolve)))
  const first = walk.choose(0, region('1'))
  const second = walk.choose(0, region('2'))
  expect(await second).toBe(true)
  reply(answer('11'))
  expect(await first).toBe(false)
  expect(names(walk)).toEqual(['1,2', '21,22'])
})

it('loads a failed level again', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  const walk = useRegionLevels(2)
  await walk.restore([])
  vi.mocked(getLowerRegions).mockRejectedValueOnce(new Error('offline'))
  expect(await walk.choose(0, region('1'))).toBe(false)
  expect(walk.levels[1]?.state).toBe('failed')
  expect(await walk.load(1)).toBe(true)
  expect(names(walk)).toEqual(['1,2', '11,12'])
})

it('treats null as an empty list, except for the provinces', async () => {
  vi.spyOn(console, 'warn').mockReturnValue()
  const walk = useRegionLevels(2)
  vi.mocked(getLowerRegions).mockResolvedValue({ code: 200, msg: '', data: null })
  expect(await walk.choose(0, region('1'))).toBe(true)
  expect(await walk.load(0)).toBe(false)
})
