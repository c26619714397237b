import { imageUrl } from '@/components/media/imageUrl'

/** URLs of the default pictures for records without a picture. */
export const assetPicture = imageUrl('project-plenta/village/porpertyDefaultCover.png')
export const listingPicture = imageUrl('project-plenta/village/propertyDefault.png')
export const homestayPicture = imageUrl('project-plenta/village/homestay.png')

const planPictureNames: Partial<Record<string, string>> = {
  tdlygh: 'tdly',
  dljtgh: 'dljt',
  sthjbhgh: 'sthjbh',
  cyfzgh: 'cyfz',
  ggfwssgh: 'ggfwss',
  lswhbhgh: 'lswh',
}

/** Returns the kind from a plan's `type`, which contains the codes of its type and of its kind: "tdlygh01,tdlygh,". */
export const kindOfPlan = (type: string | null | undefined) => type?.split(',')[1] ?? ''

/** Returns the URL of the default picture for a kind of plan; empty for an unknown kind. */
export function getPlanPicture(kind: string) {
  const name = planPictureNames[kind]
  return name ? imageUrl(`project-plenta/village/${name}.png`) : ''
}
