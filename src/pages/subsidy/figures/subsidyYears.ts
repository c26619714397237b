import { thisYear } from '@/utils/recordTimes'

/** Returns the years to choose from: five back to five ahead. */
export const yearChoices = () =>
  Array.from({ length: 11 }, (_, index) => {
    const year = String(Number(thisYear()) - 5 + index)
    return { text: `${year}年`, value: year }
  })
