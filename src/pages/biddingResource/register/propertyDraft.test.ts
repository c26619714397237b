import { expect, test } from 'vitest'
import type { VillageResource } from '@/api/village/villageResourceCalls'
import type { LonLat } from '@/utils/coordinates'
import { changedResource, formOf } from './propertyDraft'
import { outlineOf, regionsOfOutline } from './propertyOutline'
import { rightsOf } from './propertyReview'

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
  ['0', '', { edits: false, deletes: true, readsOpinion: false }],
  ['3', '界址不清', { edits: false, deletes: true, readsOpinion: false }],
  ['1', '同意', { edits: false, deletes: false, readsOpinion: true }],
  [2, '界址不清', { edits: true, deletes: true, readsOpinion: true }],
])("returns the owner's permissions for review state %s", (shzt, verifyOpnion, rights) => {
  expect(rightsOf({ shzt, verifyOpnion })).toEqual(rights)
})

test('a changed resource is sent with all fields, and a refused one returns to review', () => {
  const gemo = outlineOf([])
  const form = formOf({ ...resource, gemo })
  expect(form).toMatchObject({ mjNum: '12.5', price: '', jd: 112.9, gemo })
  const expectedFields = { problem: '漏水', price: '', sendVerifyUser: '' }
  expect(changedResource({ ...resource, shzt: 2 }, form)).toMatchObject({
    ...expectedFields,
    shzt: '3',
  })
  expect(changedResource({ ...resource, shzt: '0' }, form)).toMatchObject({
    ...expectedFields,
    shzt: '0',
  })
})

test('restores all rings of an outline, and none from invalid data', () => {
  const ring: LonLat[] = [
    [1, 1],
    [2, 1],
    [2, 2],
  ]
  const outline = outlineOf([ring, ring])
  const regions = [0, 1].map((id) => ({ id, rangeList: JSON.stringify(ring) }))
  expect(regionsOfOutline(outline)).toEqual(regions)
  expect(regionsOfOutline(JSON.stringify(outline))).toEqual(regions)
  expect(['', '[]', null, '{"features":', outlineOf([])].map(regionsOfOutline)).toEqual([
    [],
    [],
    [],
    [],
    [],
  ])
})
