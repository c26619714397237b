/** Splits a record's comma-separated plot ids. They may be missing, or a number if there is only one. */
export const splitPlotIds = (joinedIds: string | number | null | undefined) =>
  String(joinedIds ?? '')
    .split(',')
    .filter(Boolean)
