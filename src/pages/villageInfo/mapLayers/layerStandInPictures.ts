import { imageUrl } from '@/components/media/imageUrl'

/** Default pictures for records without one. */
export const assetPicture = imageUrl('project-plenta/village/porpertyDefaultCover.png')
export const listingPicture = imageUrl('project-plenta/village/propertyDefault.png')
export const homestayPicture = imageUrl('project-plenta/village/homestay.png')

const planPictures: Partial<Record<string, string>> = {
  tdlygh: 'tdly',
  dljtgh: 'dljt',
  sthjbhgh: 'sthjbh',
  cyfzgh: 'cyfz',
  ggfwssgh: 'ggfwss',
  lswhbhgh: 'lswh',
}

/** Returns the kind from a plan's `type`, which holds its type and then the kind: "tdlygh01,tdlygh,". */
export const kindOfPlan = (type: string | null | undefined) => type?.split(',')[1] ?? ''

/** Returns the default picture for a kind of plan; empty for an unknown kind. */
export function planPicture(kind: string) {
  const name = planPictures[kind]
  return name ? imageUrl(`project-plenta/village/${name}.png`) : ''
}
