import { Capacitor } from '@capacitor/core'

export const isNative = () => Capacitor.isNativePlatform()
export const platform = () => Capacitor.getPlatform() as 'android' | 'ios' | 'web'

type Calls<T> = { [K in keyof T]: (...args: never[]) => Promise<unknown> }

interface Sides<T> {
  native: () => T | Promise<T>
  browser: () => T | Promise<T>
}

const fakes = new Map<object, object>()

/**
 * One facility of the phone, with a side for the native shell and one for the browser.
 * A side is made at the first call, so that start-up loads no plug-in.
 */
export function facility<T extends Calls<T>>(sides: Sides<T>): T {
  let side: Promise<T> | undefined
  const load = () => {
    side ??= Promise.resolve(isNative() ? sides.native() : sides.browser()).catch(
      (error: unknown) => {
        // A plug-in's code that did not arrive is asked for again by the next call.
        side = undefined
        throw error
      },
    )
    return side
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

/** Tests steer a facility: the calls given here replace the real ones until the returned function runs. */
export function fake<T extends object>(target: T, calls: Partial<T>) {
  fakes.set(target, calls)
  return () => {
    fakes.delete(target)
  }
}
