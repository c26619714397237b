/** Reads a flag of the server, which comes as true, as 1 or as "1". */
export const isSet = (flag: boolean | number | string | null | undefined) =>
  flag === 'true' || Number(flag) === 1
