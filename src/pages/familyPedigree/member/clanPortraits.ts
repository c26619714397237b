import man from './clanManPortrait.svg'
import woman from './clanWomanPortrait.svg'

/** Default portraits for members without a picture. */
export const defaultPortraits = { man, woman }

export const portraitOf = ({ headPicture, sex }: { headPicture?: string | null; sex?: string }) =>
  headPicture || (sex === '女' ? woman : man)
