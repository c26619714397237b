import { thisYear } from '@/utils/recordTimes'

/** Returns the years from five before to five after this one. */
export const yearChoices = () =>
  Array.from({ length: 11 }, (_, index) => {
    const year = String(Number(thisYear()) - 5 + index)
    return { text: `${year}年`, value: year }
  })
