import { readServerClock, serverNow } from '@/api/client/serverClock'
import { type StoredFile, storeSnapshotFile } from '@/api/client/upload'
import type { PointPhoto, SamplePoint } from '@/api/survey/soilCensusCalls'
import { useCaptionedUploads } from '@/components/form/upload/useCaptionedUploads'
import { getDirectionName } from '@/components/form/upload/useHeading'
import type { Uploads } from '@/components/form/upload/useUploads'
import { isRecent } from '@/device/position'
import type { Surveyor } from '../survey/useSurveyor'
import { createCensusCaption } from './censusPhotoCaption'
import { savePhotoToAlbum } from './savePhotoToAlbum'

/** Position and heading of the phone when the photo was taken or chosen. */
type PhotoPlace = Omit<PointPhoto, 'image'>
type StoredPhoto = StoredFile & PhotoPlace

export type PointPhotos = Uploads<StoredPhoto>

/**
 * Uploads the photos of a sample point. New photos from the camera get a watermark with their time and place, and are
 * also saved to the phone's album.
 */
export function usePointPhotos(
  point: SamplePoint,
  { place, lookUpAddress }: Pick<Surveyor, 'place' | 'lookUpAddress'>,
): PointPhotos {
  const photoPlaces = new WeakMap<File, PhotoPlace>()
  void readServerClock()

  return useCaptionedUploads<StoredPhoto>(
    async (file, uploadControl) => ({
      ...(await storeSnapshotFile(file, uploadControl)),
      ...photoPlaces.get(file)!,
    }),
    ({ file, source, heading = null }) => {
      const { value: last } = place
      const currentPlace = isRecent(last) ? last : undefined
      const { lon: imagesJd, lat: imagesWd } = currentPlace ?? {}
      const photoPlace = {
        degree: heading,
        orientation: getDirectionName(heading),
        imagesJd,
        imagesWd,
      }
      photoPlaces.set(file, photoPlace)
      // Photos from the album get no watermark: they may have been taken on another day.
      if (source !== 'camera') return undefined
      void lookUpAddress()
      const addCaption = createCensusCaption({
        time: serverNow(),
        place: currentPlace,
        altitude: point.altitude,
      })
      return async (photo) => {
        const captionedPhoto = await addCaption(photo)
        photoPlaces.set(captionedPhoto.file, photoPlace)
        void savePhotoToAlbum(captionedPhoto)
        return captionedPhoto
      }
    },
  )
}

export const loadStoredPhotos = (photos: PointPhotos, storedPhotos: PointPhoto[]) =>
  photos.load(storedPhotos.map((photo) => ({ ...photo, address: photo.image, url: photo.image })))

/** Returns the uploaded photos in the record's format, in the displayed order. */
export const getPhotosToSave = ({ tiles }: PointPhotos): PointPhoto[] =>
  tiles.flatMap(({ stored }) => {
    if (!stored) return []
    const { address: image, degree, orientation, imagesJd, imagesWd } = stored
    return { image, degree, orientation, imagesJd, imagesWd }
  })

/** Returns why the photos can't be saved yet; undefined if they can. */
export function getPhotosError({ tiles, pendingCount, failedCount }: PointPhotos) {
  if (pendingCount) return '照片上传未完成！!'
  if (!tiles.length) return '请您上传照片'
  return failedCount ? '照片上传失败，请重新上传！' : undefined
}
