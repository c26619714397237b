/** Whether a flag from the server is set. It arrives as a boolean, a number or a string. */
export const isFlagSet = (flag: boolean | number | string | null | undefined) =>
  flag === 'true' || Number(flag) === 1
