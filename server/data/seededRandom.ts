/** Returns a pseudo-random number from 0 to below 1, always the same for the same keys. */
export function seededRandom(...keys: (string | number)[]): number {
  const text = keys.length > 1 ? keys.join('|') : String(keys[0])
  let hash = 2166136261
  for (let index = 0; index < text.length; index++) {
    hash = Math.imul(hash ^ text.charCodeAt(index), 16777619)
  }
  hash = Math.imul(hash ^ (hash >>> 16), 2246822507)
  hash = Math.imul(hash ^ (hash >>> 13), 3266489909)
  return ((hash ^ (hash >>> 16)) >>> 0) / 2 ** 32
}

export const randomBetween = (low: number, high: number, ...keys: (string | number)[]) =>
  low + (high - low) * seededRandom(...keys)

export const pick = <T>(list: readonly T[], ...keys: (string | number)[]): T =>
  list[Math.floor(seededRandom(...keys) * list.length)]!
