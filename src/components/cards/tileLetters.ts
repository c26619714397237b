/** Village name at the start of a name: many names in a list share it. Kept if "村" is part of "村民" or "村委". */
const villagePrefix = /^[^村]{1,5}村(?![民委]|.?$)/

/** Returns the first four characters of a name, without the village's name. */
export const getTileLetters = (name: string | null | undefined) =>
  // Spread, because a rare character consists of two UTF-16 code units.
  [...String(name ?? '').replace(villagePrefix, '')].slice(0, 4)
