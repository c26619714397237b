/** The plots of a record, which joins their ids by ",". Those may have gone, or be a number where there is one. */
export const plotIdsIn = (joined: string | number | null | undefined) =>
  String(joined ?? '')
    .split(',')
    .filter(Boolean)
