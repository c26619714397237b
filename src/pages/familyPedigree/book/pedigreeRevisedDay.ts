import dayjs from 'dayjs'

/** The day of a pedigree's last revision; the server says "无" where there was none. */
export const pedigreeRevisedDay = (time: string | null | undefined) =>
  time && dayjs(time).isValid() ? dayjs(time).format('YYYY年MM月DD日') : '-'
