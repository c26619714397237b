import { imageAddress } from '@/components/media/imageAddress'

/** What stands for a record without a picture of its own. */
export const assetPicture = imageAddress('project-plenta/village/porpertyDefaultCover.png')
export const listingPicture = imageAddress('project-plenta/village/propertyDefault.png')
export const homestayPicture = imageAddress('project-plenta/village/homestay.png')

const planPictures: Partial<Record<string, string>> = {
  tdlygh: 'tdly',
  dljtgh: 'dljt',
  sthjbhgh: 'sthjbh',
  cyfzgh: 'cyfz',
  ggfwssgh: 'ggfwss',
  lswhbhgh: 'lswh',
}

/** A plan's `type` names its type, then the kind of that: "tdlygh01,tdlygh,". */
export const kindOfPlan = (type: string | null | undefined) => type?.split(',')[1] ?? ''

/** Of a kind of plan; an unknown one has none. */
export function planPicture(kind: string) {
  const name = planPictures[kind]
  return name ? imageAddress(`project-plenta/village/${name}.png`) : ''
}
