import { expect, test } from 'vitest'
import { findAround, getSuitableProperty } from './recommendationScope'

const path = ['province', 'city', 'county', 'town', 'village']

test('searches the village, then its parent regions up to the city, but not the province', async () => {
  const requestedRegions: string[] = []
  const fakeRequest =
    (...regions: string[]) =>
    async (region: string) => {
      requestedRegions.push(region)
      return Promise.resolve(regions.includes(region) ? [region] : [])
    }
  expect(await findAround(path, fakeRequest('city', 'province'))).toEqual(['city'])
  expect(requestedRegions.splice(0)).toEqual(['village', 'town', 'county', 'city'])
  expect(await findAround(path, fakeRequest('province'))).toEqual([])
})

test('a failed request ends the search, which returns undefined', async () => {
  expect(await findAround(path, () => Promise.resolve(undefined))).toBeUndefined()
})

test('returns the codes of the property that suits a project: empty if the dictionary lacks them, undefined if none suits it', () => {
  const kinds = [
    { id: '1', dictCode: '01', label: '农村承包土地经营权' },
    { id: '2', dictCode: '02', label: '林权' },
    { id: '3', dictCode: '03', label: '“四荒”使用权' },
  ]
  expect(getSuitableProperty('xiuxiannongye', kinds)).toBe('01,02')
  expect(getSuitableProperty('nongyefuwu', kinds)).toBe('')
  expect(getSuitableProperty('nongcundianshang', kinds)).toBeUndefined()
})
