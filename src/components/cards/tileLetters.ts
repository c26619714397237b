/** Leading village name, which neighbouring entries in a list share. The village committee's own name keeps it. */
const villagePrefix = /^[^村]{1,5}村(?![民委]|.?$)/

/** Returns the first four characters of a name, without the village's name. */
export const tileLetters = (name: string | null | undefined) =>
  // Spread, since a rare character takes two UTF-16 units.
  [...String(name ?? '').replace(villagePrefix, '')].slice(0, 4)
