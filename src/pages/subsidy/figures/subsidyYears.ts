import { thisYear } from '@/utils/recordTimes'

/** Returns this year, the five years before it and the five after it. */
export const getYearChoices = () =>
  Array.from({ length: 11 }, (_, index) => {
    const year = String(Number(thisYear()) - 5 + index)
    return { text: `${year}年`, value: year }
  })
