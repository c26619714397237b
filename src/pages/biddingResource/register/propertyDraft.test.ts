import { expect, test } from 'vitest'
import type { VillageResource } from '@/api/village/villageResourceCalls'
import type { LonLat } from '@/utils/coordinates'
import { formOf, toChangedResource } from './propertyDraft'
import { parseOutline, replaceOutline, toOutline } from './propertyOutline'
import { getPermissions } from './propertyReview'

const resource: VillageResource = {
  id: '1',
  resourseName: '山塘',
  xzqh: '43010400500300',
  jypz: '04',
  qszt: '1',
  zt: '3',
  transferIntention: '1',
  mjNum: 12.5,
  price: null,
  jd: 112.9,
  wd: 28.2,
  problem: '漏水',
}

test.each([
  ['0', '', { canEdit: false, canDelete: true, canReadOpinion: false }],
  ['3', '界址不清', { canEdit: false, canDelete: true, canReadOpinion: false }],
  ['1', '同意', { canEdit: false, canDelete: false, canReadOpinion: true }],
  [2, '界址不清', { canEdit: true, canDelete: true, canReadOpinion: true }],
])("returns the holder's permissions for review state %s", (shzt, verifyOpnion, permissions) => {
  expect(getPermissions({ shzt, verifyOpnion })).toEqual(permissions)
})

test('a changed resource keeps fields that the form lacks, and a rejected one waits for review again', () => {
  const gemo = toOutline([])
  const form = formOf({ ...resource, gemo })
  expect(form).toMatchObject({ mjNum: '12.5', price: '', jd: 112.9, gemo })
  const expectedFields = { problem: '漏水', price: '', sendVerifyUser: '' }
  expect(toChangedResource({ ...resource, shzt: 2 }, form)).toMatchObject({
    ...expectedFields,
    shzt: '3',
  })
  expect(toChangedResource({ ...resource, shzt: '0' }, form)).toMatchObject({
    ...expectedFields,
    shzt: '0',
  })
})

test('parses all rings of a stored outline, and returns none for missing or invalid data', () => {
  const ring: LonLat[] = [
    [1, 1],
    [2, 1],
    [2, 2],
  ]
  const outline = toOutline([ring, ring])
  const regions = [0, 1].map((id) => ({ id, rangeList: JSON.stringify(ring) }))
  expect(parseOutline(outline)).toEqual(regions)
  expect(parseOutline(JSON.stringify(outline))).toEqual(regions)
  expect(['', '[]', null, '{"features":', toOutline([])].map(parseOutline)).toEqual([
    [],
    [],
    [],
    [],
    [],
  ])
})

test('a stored point stays unless an outline is drawn; a stored outline can be removed', () => {
  const geometry = { type: 'Point', coordinates: [1, 1] }
  const point = JSON.stringify({ type: 'FeatureCollection', features: [{ geometry }] })
  const ring: LonLat[] = [
    [1, 1],
    [2, 1],
    [2, 2],
  ]
  expect(parseOutline(point)).toEqual([])
  expect(replaceOutline(point, [])).toBe(point)
  expect(replaceOutline(point, [ring])).toEqual(toOutline([ring]))
  expect(replaceOutline(toOutline([ring]), [])).toBe('')

  const plot = { geometry: { type: 'Polygon', coordinates: [ring] } }
  const mixed = JSON.stringify({ features: [plot, { geometry }, plot] })
  expect(parseOutline(mixed)).toHaveLength(2)
  expect(replaceOutline(mixed, [ring, ring])).toBe(mixed)
})
