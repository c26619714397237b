import { Capacitor } from '@capacitor/core'

export const isNative = () => Capacitor.isNativePlatform()
export const platform = () => Capacitor.getPlatform() as 'android' | 'ios' | 'web'

type Calls<T> = { [K in keyof T]: (...args: never[]) => Promise<unknown> }

interface Implementations<T> {
  native: () => T | Promise<T>
  browser: () => T | Promise<T>
}

const fakes = new Map<object, object>()

/**
 * Creates a facility: functions of the phone with one implementation for the native app and one for the browser. The
 * implementation is created at the first call, so that a plug-in loads only when it is needed.
 */
export function facility<T extends Calls<T>>(implementations: Implementations<T>): T {
  let instance: Promise<T> | undefined
  const load = () => {
    instance ??= Promise.resolve(
      isNative() ? implementations.native() : implementations.browser(),
    ).catch((error: unknown) => {
      // The plug-in's code may have failed to load, so the next call tries again.
      instance = undefined
      throw error
    })
    return instance
  }
  const proxy: T = new Proxy({} as T, {
    get(_, name: string) {
      return async (...args: never[]) => {
        const fakeCalls = fakes.get(proxy) as Partial<T> | undefined
        const call = fakeCalls?.[name as keyof T] ?? (await load())[name as keyof T]
        return call(...args)
      }
    },
  })
  return proxy
}

/** Replaces functions of a facility in tests, until the returned function is called. */
export function fake<T extends object>(target: T, calls: Partial<T>) {
  fakes.set(target, calls)
  return () => {
    fakes.delete(target)
  }
}
