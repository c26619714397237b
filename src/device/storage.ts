/** Small values that survive a restart. Calls are synchronous, and a value keeps its type. */
interface PrefixedStorage {
  get: <T>(key: string) => T | undefined
  /** Returns false if the phone has no storage left, or stores nothing. Then the value lasts until the app closes. */
  set: (key: string, value: unknown) => boolean
  remove: (key: string) => void
  clear: () => void
}

/**
 * Returns the browser's storage. Browsers that may not store anything have none or throw on access; a damaged one
 * throws when read.
 */
function getBrowserStorage(): Storage | undefined {
  try {
    return (localStorage as Storage | null) ?? undefined
  } catch {
    return undefined
  }
}

/** Values that could not be stored. Pages pass data to each other this way, so they last until the app closes. */
const unstoredValues = new Map<string, string>()

function createStorage(prefix: string): PrefixedStorage {
  const remove = (name: string) => {
    unstoredValues.delete(name)
    try {
      getBrowserStorage()?.removeItem(name)
    } catch {
      // What can't be removed can't be read either.
    }
  }
  return {
    get<T>(key: string) {
      const name = prefix + key
      try {
        const text = unstoredValues.get(name) ?? getBrowserStorage()?.getItem(name)
        return text ? (JSON.parse(text) as T) : undefined
      } catch {
        return undefined
      }
    },
    set(key, value) {
      const name = prefix + key
      if (value === undefined) {
        remove(name)
        return true
      }
      const text = JSON.stringify(value)
      try {
        // In one step: if the value were removed first, another tab would lose its login.
        getBrowserStorage()!.setItem(name, text)
        unstoredValues.delete(name)
        return true
      } catch (error) {
        console.warn('Not stored:', key, error)
        // Removes the old value, which would otherwise come back at the next start.
        remove(name)
        unstoredValues.set(name, text)
        return false
      }
    },
    remove: (key) => remove(prefix + key),
    clear() {
      for (const name of [...unstoredValues.keys(), ...Object.keys(getBrowserStorage() ?? {})])
        if (name.startsWith(prefix)) remove(name)
    },
  }
}

/** Cleared completely at logout. */
export const storage = createStorage('app.')

/** Storage for data of the device, not the account: the consent, running SMS countdowns. It survives a logout. */
export const lastingStorage = createStorage('device.')
