/** Splits a record's comma-separated plot ids. They may be missing, or a number if there is only one. */
export const splitPlotIds = (joined: string | number | null | undefined) =>
  String(joined ?? '')
    .split(',')
    .filter(Boolean)
