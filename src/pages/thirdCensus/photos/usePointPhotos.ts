import { readServerClock, serverNow } from '@/api/client/serverClock'
import { type StoredFile, storeSnapshotFile } from '@/api/client/upload'
import type { PointPhoto, SamplePoint } from '@/api/survey/soilCensusCalls'
import { useCaptionedUploads } from '@/components/form/upload/useCaptionedUploads'
import { getDirectionName } from '@/components/form/upload/useHeading'
import type { Uploads } from '@/components/form/upload/useUploads'
import { isRecent } from '@/device/position'
import type { Surveyor } from '../survey/useSurveyor'
import { censusCaption } from './censusPhotoCaption'
import { keepInAlbum } from './keepInAlbum'

/** Where a photo was taken, and the direction of the camera. */
type Shot = Omit<PointPhoto, 'image'>
type StoredPhoto = StoredFile & Shot

export type PointPhotos = Uploads<StoredPhoto>

/** Photos of a sample point. Those from the camera get a watermark, and a copy is saved to the album. */
export function usePointPhotos(
  point: SamplePoint,
  { place, name }: Pick<Surveyor, 'place' | 'name'>,
): PointPhotos {
  const shots = new WeakMap<File, Shot>()
  void readServerClock()

  return useCaptionedUploads<StoredPhoto>(
    async (file, watched) => ({
      ...(await storeSnapshotFile(file, watched)),
      ...shots.get(file)!,
    }),
    ({ file, source, heading = null }) => {
      const { value: last } = place
      const stand = isRecent(last) ? last : undefined
      const { lon: imagesJd, lat: imagesWd } = stand ?? {}
      const shot = { degree: heading, orientation: getDirectionName(heading), imagesJd, imagesWd }
      shots.set(file, shot)
      // Photos from the album get no watermark: they may have been taken on another day.
      if (source !== 'camera') return undefined
      void name()
      const print = censusCaption({
        time: serverNow(),
        place: stand,
        altitude: point.altitude,
      })
      return async (photo) => {
        const printed = await print(photo)
        shots.set(printed.file, shot)
        void keepInAlbum(printed)
        return printed
      }
    },
  )
}

export const showPhotos = (photos: PointPhotos, stored: PointPhoto[]) =>
  photos.load(stored.map((photo) => ({ ...photo, address: photo.image, url: photo.image })))

/** Returns the uploaded photos in the record's format, in the order shown. */
export const photosToSave = ({ tiles }: PointPhotos): PointPhoto[] =>
  tiles.flatMap(({ stored }) => {
    if (!stored) return []
    const { address: image, degree, orientation, imagesJd, imagesWd } = stored
    return { image, degree, orientation, imagesJd, imagesWd }
  })

/** Returns why the photos can't be saved yet; undefined if they can. */
export function photoProblem({ tiles, pending, failed }: PointPhotos) {
  if (pending) return '照片上传未完成！!'
  if (!tiles.length) return '请您上传照片'
  return failed ? '照片上传失败，请重新上传！' : undefined
}
