/** Village at the start of a name, which many names share. No match before "民" or "委", or if nearly nothing follows. */
const villagePrefix = /^[^村]{1,5}村(?![民委]|.?$)/

/** Returns up to four characters of a name, without its `villagePrefix`. */
export const getTileLetters = (name: string | null | undefined) =>
  // Spread, because a rare character consists of two UTF-16 code units.
  [...String(name ?? '').replace(villagePrefix, '')].slice(0, 4)
