import type { OutsideService } from '@/api/people/entityRegisterCalls'
import { readRecord } from '@/app/pageLink'

type Media = Pick<OutsideService, 'photoList' | 'zp' | 'sp'>
type Kind = 'image' | 'video'
type Entry = { url: string } | string

/**
 * Returns the photo or video of a service. It counts as a video only if `sp` is set and `zp` isn't. Some records have no
 * `photoList`, only its JSON.
 */
export function mediaOf({ photoList, zp, sp }: Media): { urls: string[]; kind: Kind } {
  const entries = photoList?.length ? photoList : readRecord<Entry[]>(zp || sp)
  const urlOf = (entry: Entry) => readRecord<{ url: string }>(entry)?.url ?? []
  return { urls: [entries ?? []].flat().flatMap(urlOf), kind: sp && !zp ? 'video' : 'image' }
}

/**
 * Returns the media fields of a service. The server stores the list twice: as an array, and as JSON in `zp` or `sp`.
 */
export function toMediaFields(urls: string[], fileType: Kind) {
  const photoList = urls.map((url) => ({ url }))
  const text = JSON.stringify(photoList)
  const isVideo = fileType === 'video'
  return { photoList, fileType, zp: isVideo ? '' : text, sp: isVideo ? text : '' }
}
