import man from './man.svg'
import woman from './woman.svg'

/** Stand for people without a picture of their own. */
export const portraits = { man, woman }

export const portraitOf = ({ headPicture, sex }: { headPicture?: string | null; sex?: string }) =>
  headPicture || (sex === '女' ? woman : man)
