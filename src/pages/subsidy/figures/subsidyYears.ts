import dayjs from 'dayjs'

export const thisYear = () => String(dayjs().year())

/** Five years back and five ahead. */
export const yearsAround = () =>
  Array.from({ length: 11 }, (_, index) => {
    const year = String(dayjs().year() - 5 + index)
    return { text: `${year}年`, value: year }
  })
