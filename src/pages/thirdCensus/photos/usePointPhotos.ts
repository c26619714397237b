import { readServerClock, serverNow } from '@/api/client/serverClock'
import { type StoredFile, storeSnapshotFile } from '@/api/client/upload'
import type { PointPhoto, SamplePoint } from '@/api/survey/soilCensusCalls'
import { useCaptionedUploads } from '@/components/form/upload/useCaptionedUploads'
import { getDirectionName } from '@/components/form/upload/useHeading'
import type { Uploads } from '@/components/form/upload/useUploads'
import { isRecent } from '@/device/position'
import type { Surveyor } from '../survey/useSurveyor'
import { censusCaption } from './censusPhotoCaption'
import { savePhotoToAlbum } from './savePhotoToAlbum'

/** Where a photo was taken, and the direction of the camera. */
type ShotLocation = Omit<PointPhoto, 'image'>
type StoredPhoto = StoredFile & ShotLocation

export type PointPhotos = Uploads<StoredPhoto>

/** Photos of a sample point. Those from the camera get a watermark, and a copy is saved to the album. */
export function usePointPhotos(
  point: SamplePoint,
  { place, name }: Pick<Surveyor, 'place' | 'name'>,
): PointPhotos {
  const locationByFile = new WeakMap<File, ShotLocation>()
  void readServerClock()

  return useCaptionedUploads<StoredPhoto>(
    async (file, watched) => ({
      ...(await storeSnapshotFile(file, watched)),
      ...locationByFile.get(file)!,
    }),
    ({ file, source, heading = null }) => {
      const { value: last } = place
      const currentPlace = isRecent(last) ? last : undefined
      const { lon: imagesJd, lat: imagesWd } = currentPlace ?? {}
      const shot = { degree: heading, orientation: getDirectionName(heading), imagesJd, imagesWd }
      locationByFile.set(file, shot)
      // Photos from the album get no watermark: they may have been taken on another day.
      if (source !== 'camera') return undefined
      void name()
      const addCaption = censusCaption({
        time: serverNow(),
        place: currentPlace,
        altitude: point.altitude,
      })
      return async (photo) => {
        const captionedPhoto = await addCaption(photo)
        locationByFile.set(captionedPhoto.file, shot)
        void savePhotoToAlbum(captionedPhoto)
        return captionedPhoto
      }
    },
  )
}

export const loadStoredPhotos = (photos: PointPhotos, stored: PointPhoto[]) =>
  photos.load(stored.map((photo) => ({ ...photo, address: photo.image, url: photo.image })))

/** Returns the uploaded photos in the record's format, in the order shown. */
export const photosToSave = ({ tiles }: PointPhotos): PointPhoto[] =>
  tiles.flatMap(({ stored }) => {
    if (!stored) return []
    const { address: image, degree, orientation, imagesJd, imagesWd } = stored
    return { image, degree, orientation, imagesJd, imagesWd }
  })

/** Returns why the photos can't be saved yet; undefined if they can. */
export function photosError({ tiles, pendingCount, failedCount }: PointPhotos) {
  if (pendingCount) return '照片上传未完成！!'
  if (!tiles.length) return '请您上传照片'
  return failedCount ? '照片上传失败，请重新上传！' : undefined
}
