/** Stores small values as JSON, which survive a restart. Calls are synchronous. */
interface PrefixedStorage {
  get: <T>(key: string) => T | undefined
  /** Returns false if the browser's storage is full or unavailable. The value is then lost when the app closes. */
  set: (key: string, value: unknown) => boolean
  remove: (key: string) => void
  clear: () => void
}

/**
 * Returns the browser's storage; undefined if it is blocked. Damaged storage can still throw when a value is read.
 */
function getBrowserStorage(): Storage | undefined {
  try {
    return (localStorage as Storage | null) ?? undefined
  } catch {
    return undefined
  }
}

/** Values that could not be stored, kept until the app closes: pages pass data to each other through storage. */
const unstoredValues = new Map<string, string>()

function createStorage(prefix: string): PrefixedStorage {
  const remove = (name: string) => {
    unstoredValues.delete(name)
    try {
      getBrowserStorage()?.removeItem(name)
    } catch {
      // If removing fails, reading fails too.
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
        // Overwrites the value without removing it first, which would log the user out in other tabs.
        getBrowserStorage()!.setItem(name, text)
        unstoredValues.delete(name)
        return true
      } catch (error) {
        console.warn('Not stored:', key, error)
        // Removes the old value, which would otherwise reappear at the next start.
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

/** Storage for the user's data. A logout clears it completely. */
export const storage = createStorage('app.')

/** Storage that survives a logout, for data such as the consent, SMS countdowns and the user of an expired login. */
export const lastingStorage = createStorage('device.')
