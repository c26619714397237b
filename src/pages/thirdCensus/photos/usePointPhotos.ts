import { toRaw } from 'vue'
import { type StoredFile, storeSnapshotFile } from '@/api/client/upload'
import type { PointPhoto, SamplePoint } from '@/api/survey/soilCensusCalls'
import { useCaptionedUploads } from '@/components/form/upload/useCaptionedUploads'
import { getDirectionName } from '@/components/form/upload/useHeading'
import type { Uploads } from '@/components/form/upload/useUploads'
import { type ChosenFile, chosenFile } from '@/device/deviceFile'
import type { Surveyor } from '../survey/useSurveyor'
import { captionOf } from './censusPhotoCaption'
import { keepInAlbum } from './keepInAlbum'

/** Where a photo was taken, and which way the phone looked. */
type Shot = Omit<PointPhoto, 'image'>
type StoredPhoto = StoredFile & Shot

export type PointPhotos = Uploads<StoredPhoto>

/** The photos of a sample point. Those from the camera carry their facts, and the album keeps a copy. */
export function usePointPhotos(point: SamplePoint, { place, name }: Surveyor): PointPhotos {
  const shots = new WeakMap<File, Shot>()
  const withShot = (photo: ChosenFile, shot: Shot) => {
    shots.set(toRaw(photo.file), shot)
    return photo
  }
  let source: string | undefined

  const photos = useCaptionedUploads<StoredPhoto>(
    async (file, watched) => ({
      ...(await storeSnapshotFile(file, watched)),
      ...shots.get(toRaw(file))!,
    }),
    (chosen) => {
      const { heading = null } = chosen
      const { jd: imagesJd, wd: imagesWd } = place.value ?? {}
      const shot = { degree: heading, orientation: getDirectionName(heading), imagesJd, imagesWd }
      withShot(chosen, shot)
      // A photo from the album was taken another day: it stays as it is.
      if (source !== 'camera') return async ({ file }) => withShot(chosenFile(file), shot)
      void name()
      const print = captionOf({ time: new Date(), place: place.value, altitude: point.altitude })
      return async (photo) => {
        const printed = withShot(await print(photo), shot)
        void keepInAlbum(printed)
        return printed
      }
    },
  )

  const add = photos.add.bind(photos)
  photos.add = (picked: Parameters<typeof add>[0] & { type?: string }) => {
    source = picked.type
    add(picked)
  }
  return photos
}

export const showPhotos = (photos: PointPhotos, stored: PointPhoto[]) =>
  photos.load(stored.map((photo) => ({ ...photo, address: photo.image, url: photo.image })))

/** As the record keeps them, in the order shown. */
export const photosToSave = ({ tiles }: PointPhotos): PointPhoto[] =>
  tiles.flatMap(({ stored }) => {
    if (!stored) return []
    const { address: image, degree, orientation, imagesJd, imagesWd } = stored
    return { image, degree, orientation, imagesJd, imagesWd }
  })

/** What stands against saving now. */
export function photoProblem({ tiles, pending, failed }: PointPhotos) {
  if (pending) return '照片上传未完成！!'
  if (!tiles.length) return '请您上传照片'
  return failed ? '照片上传失败，请重新上传！' : undefined
}
