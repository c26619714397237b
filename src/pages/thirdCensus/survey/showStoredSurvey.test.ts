import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { shallowRef } from 'vue'
import type { PointPhoto, SamplePoint } from '@/api/survey/soilCensusCalls'
import { getPhotosToSave, type PointPhotos, usePointPhotos } from '../photos/usePointPhotos'
import { showStoredSurvey } from './showStoredSurvey'

const createPhoto = (image: string): PointPhoto => ({ image, degree: null, orientation: '' })

test("adds another surveyor's values and photos, but never half a soil class or position", () => {
  let photos!: PointPhotos
  mount({
    setup() {
      photos = usePointPhotos({}, { place: shallowRef(), lookUpAddress: async () => {} })
      return () => null
    },
  })
  const point: SamplePoint = {}
  const record: SamplePoint = {
    jd: 112.95,
    wd: 28.2,
    address: '塘湾',
    currentSoilOrder: '水稻土',
    currentSoilSeries: '红黄泥田',
    imagesList: [createPhoto('a'), createPhoto('b')],
    ...{ params: {} },
  }
  expect(showStoredSurvey(point, photos, record, undefined)).toBe(false)
  // This surveyor's changes. The position has only another format.
  Object.assign(point, { jd: '112.950000', currentSoilSeries: '黄泥田' })
  photos.tiles[0]!.remove()
  const newRecord = {
    ...record,
    jd: 113,
    wd: 29,
    address: '石桥坳',
    currentSoilOrder: '红壤',
    currentSoilSeries: '红砂土',
    comments: '沟边',
    imagesList: [...record.imagesList!, createPhoto('c')],
  }
  expect(showStoredSurvey(point, photos, newRecord, record)).toBe(true)
  expect(point).toMatchObject({
    ...{ jd: 113, wd: 29, address: '石桥坳', comments: '沟边' },
    ...{ currentSoilOrder: '水稻土', currentSoilSeries: '黄泥田' },
  })
  expect(getPhotosToSave(photos).map(({ image }) => image)).toEqual(['b', 'c'])
  // The response to this surveyor's own save was lost. Some servers add objects, which are new in each response.
  const ownRecord = { ...newRecord, ...point, params: {}, imagesList: getPhotosToSave(photos) }
  expect(showStoredSurvey(point, photos, ownRecord, newRecord)).toBe(false)
})
