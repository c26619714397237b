import { type SamplePoint, soilLevels } from '@/api/survey/soilCensusCalls'
import { takeNewValues } from '@/components/form/takeNewValues'
import { type PointPhotos, updateStoredPhotos } from '../photos/usePointPhotos'

/** Fields that are only correct together. */
const fieldGroups: (keyof SamplePoint)[][] = [
  ['jd', 'wd', 'address'],
  ['regionCode', 'regionName'],
  soilLevels.map((level) => `current${level}` as const),
]

/**
 * Shows a loaded record in the survey form, but keeps what the user has changed since the previous one. Returns whether
 * another surveyor has saved something that the form didn't show.
 */
export function showStoredSurvey(
  point: SamplePoint,
  photos: PointPhotos,
  { imagesList, isChecked, updateTime, reviewStatus, sanpuReviewDTO, ...survey }: SamplePoint,
  previousRecord: SamplePoint | undefined,
) {
  Object.assign(point, { isChecked, updateTime, reviewStatus, sanpuReviewDTO })
  const hasNewValues = takeNewValues(point, previousRecord ?? {}, survey, fieldGroups)
  const previousUrls = photos.storedUrls.join()
  updateStoredPhotos(photos, imagesList ?? [])
  return !!previousRecord && (hasNewValues || photos.storedUrls.join() !== previousUrls)
}
