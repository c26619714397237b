/** Names in a list of neighbours begin with the same village, which tells none apart; its committee is named so. */
const villageBefore = /^[^村]{1,5}村(?![民委]|.?$)/

/** What a name leaves on a tile: its first four characters, behind the village's name. */
export const tileLetters = (name: string | null | undefined) =>
  // A rare character takes two units.
  [...String(name ?? '').replace(villageBefore, '')].slice(0, 4)
