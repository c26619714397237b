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
 * Facility of the phone, with one implementation for the native shell and one for the browser. It is created at the
 * first call, so that start-up loads no plug-in.
 */
export function facility<T extends Calls<T>>(implementations: Implementations<T>): T {
  let instance: Promise<T> | undefined
  const load = () => {
    instance ??= Promise.resolve(
      isNative() ? implementations.native() : implementations.browser(),
    ).catch((error: unknown) => {
      // If a plug-in's code failed to load, the next call tries again.
      instance = undefined
      throw error
    })
    return instance
  }
  const proxy: T = new Proxy({} as T, {
    get(_, name: string) {
      return async (...args: never[]) => {
        const faked = fakes.get(proxy) as Partial<T> | undefined
        const call = faked?.[name as keyof T] ?? (await load())[name as keyof T]
        return call(...args)
      }
    },
  })
  return proxy
}

/** Replaces calls of a facility in tests, until the returned function is called. */
export function fake<T extends object>(target: T, calls: Partial<T>) {
  fakes.set(target, calls)
  return () => {
    fakes.delete(target)
  }
}
