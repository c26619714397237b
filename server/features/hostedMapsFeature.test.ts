/*
 * Checks the plot and census point endpoints against the sample regions. Both tests share one
 * platform, created while the module loads, and only read from it.
 */
import { expect, test } from 'vitest'
import { createPlatform } from '../core/platform'
import { plotByCode } from '../data/cropsCheckPlots'
import { getRegionPath, regionsAt, sampleVillage } from '../data/regionsSamples'
import { addHostedMapRoutes } from './hostedMapsFeature'

const platform = await createPlatform([addHostedMapRoutes])
const loadList = async (path: string) =>
  (await platform.inject(`/hosted/maps/${path}`)).json<
    { dkbm: string; jd: number; wd: number; regionCode: string }[]
  >()

test('returns the plots inside a village, and for a town those of all its villages', async () => {
  // Sends just the first 12 characters of the code, which must be enough to find the village.
  const plots = await loadList(`plots?region=${sampleVillage.code.slice(0, 12)}`)
  expect(plots.length).toBeGreaterThan(20)
  // `toBe` compares identity, so the last region found at each plot must be the very
  // `sampleVillage` object.
  for (const { jd, wd } of plots) expect(regionsAt([jd, wd]).at(-1)).toBe(sampleVillage)
  expect(plotByCode(plots[3]!.dkbm)).toEqual(plots[3])
  const town = getRegionPath(sampleVillage.code)[3]!
  expect((await loadList(`plots?region=${town.code}`)).length).toBeGreaterThan(plots.length)
  expect(await loadList('plots?region=')).toEqual([])
})

test('finds the census points of a region by its code without trailing zeros', async () => {
  const allPoints = await loadList('points?region=')
  // The route pads the code back to 14 digits: '4301' would become '43010000000000'.
  const villagePoints = await loadList(`points?region=${sampleVillage.code.replace(/0+$/, '')}`)
  expect(villagePoints).toEqual(
    allPoints.filter(({ regionCode }) => regionCode === sampleVillage.code),
  )
  // Without this check, two empty lists would satisfy the comparison above.
  expect(villagePoints.length).toBeGreaterThan(0)
})
