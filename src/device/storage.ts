/** Small values that survive a restart. Synchronous; a value comes back with the type it had. */
export interface Compartment {
  get: <T>(key: string) => T | undefined
  /** False where the phone has no room left: the value before is gone then, too. */
  set: (key: string, value: unknown) => boolean
  remove: (key: string) => void
  clear: () => void
}

function compartment(prefix: string): Compartment {
  const keys = () => Object.keys(localStorage).filter((key) => key.startsWith(prefix))
  return {
    get<T>(key: string) {
      const text = localStorage.getItem(prefix + key)
      if (text === null) return undefined
      try {
        return JSON.parse(text) as T
      } catch {
        return undefined
      }
    },
    set(key, value) {
      try {
        if (value === undefined) localStorage.removeItem(prefix + key)
        else localStorage.setItem(prefix + key, JSON.stringify(value))
        return true
      } catch (error) {
        console.warn('Not stored:', key, error)
        // An old value would come back at the next start as if nothing had happened since.
        localStorage.removeItem(prefix + key)
        return false
      }
    },
    remove(key) {
      localStorage.removeItem(prefix + key)
    },
    clear() {
      for (const key of keys()) localStorage.removeItem(key)
    },
  }
}

/** A logout clears it whole. */
export const storage = compartment('app.')

/** What concerns the device and not the account outlives a logout: the consent, running SMS countdowns. */
export const lastingStorage = compartment('device.')
