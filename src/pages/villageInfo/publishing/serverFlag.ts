/** The server's flags arrive as true, as 1 or as "1". */
export const isSet = (flag: boolean | number | string | null | undefined) =>
  flag === true || Number(flag) > 0 || flag === 'true'
