import type { OutsideService } from '@/api/people/entityRegisterCalls'
import { readRecord } from '@/app/pageLink'

type Media = Pick<OutsideService, 'photoList' | 'zp' | 'sp'>
type Kind = 'image' | 'video'

/** Returns the photo or video of a service. It counts as a video only if `sp` is set and `zp` isn't. */
export function mediaOf({ photoList, zp, sp }: Media): { urls: string[]; kind: Kind } {
  const urlOf = (entry: { url: string } | string) => readRecord<{ url: string }>(entry)?.url ?? []
  return { urls: (photoList ?? []).flatMap(urlOf), kind: sp && !zp ? 'video' : 'image' }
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
