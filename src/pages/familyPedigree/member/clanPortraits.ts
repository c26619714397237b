import man from './clanManPortrait.svg'
import woman from './clanWomanPortrait.svg'

/** Stand for people without a picture of their own. */
export const portraits = { man, woman }

export const portraitOf = ({ headPicture, sex }: { headPicture?: string | null; sex?: string }) =>
  headPicture || (sex === '女' ? woman : man)
