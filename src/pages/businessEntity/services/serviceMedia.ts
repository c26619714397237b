import type { OutsideService } from '@/api/people/entityRegisterCalls'
import { readRecord } from '@/app/pageLink'

type Media = Pick<OutsideService, 'photoList' | 'zp' | 'sp'>
type Kind = 'image' | 'video'

/** The photo or video that a service came with. A record that fills both texts has a photo. */
export function mediaOf({ photoList, zp, sp }: Media): { addresses: string[]; kind: Kind } {
  const urlOf = (entry: { url: string } | string) => readRecord<{ url: string }>(entry)?.url ?? []
  return { addresses: (photoList ?? []).flatMap(urlOf), kind: sp && !zp ? 'video' : 'image' }
}

/** The server keeps the list three times over. */
export function mediaFields(addresses: string[], fileType: Kind) {
  const photoList = addresses.map((url) => ({ url }))
  const text = JSON.stringify(photoList)
  const isVideo = fileType === 'video'
  return { photoList, fileType, zp: isVideo ? '' : text, sp: isVideo ? text : '' }
}
