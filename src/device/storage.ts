/** Small values that survive a restart. Synchronous; a value comes back with the type it had. */
interface Compartment {
  get: <T>(key: string) => T | undefined
  /** False where the phone has no room left, or keeps nothing: then the value lasts until the app closes. */
  set: (key: string, value: unknown) => boolean
  remove: (key: string) => void
  clear: () => void
}

/** Browsers that may keep nothing have no storage, or throw as soon as it is asked for; a damaged one throws when read. */
function kept(): Storage | undefined {
  try {
    return (localStorage as Storage | null) ?? undefined
  } catch {
    return undefined
  }
}

/** What could not be stored: pages hand things to each other here, so it lasts until the app closes. */
const unkept = new Map<string, string>()

function compartment(prefix: string): Compartment {
  const remove = (name: string) => {
    unkept.delete(name)
    try {
      kept()?.removeItem(name)
    } catch {
      // Nor can it be read again.
    }
  }
  return {
    get<T>(key: string) {
      const name = prefix + key
      try {
        const text = unkept.get(name) ?? kept()?.getItem(name)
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
        // In one step: otherwise another tab would hear that its login is gone.
        kept()!.setItem(name, text)
        unkept.delete(name)
        return true
      } catch (error) {
        console.warn('Not stored:', key, error)
        // An old value would come back at the next start as if nothing had happened since.
        remove(name)
        unkept.set(name, text)
        return false
      }
    },
    remove: (key) => remove(prefix + key),
    clear() {
      for (const name of [...unkept.keys(), ...Object.keys(kept() ?? {})])
        if (name.startsWith(prefix)) remove(name)
    },
  }
}

/** A logout clears it whole. */
export const storage = compartment('app.')

/** What concerns the device and not the account outlives a logout: the consent, running SMS countdowns. */
export const lastingStorage = compartment('device.')
