import { CapacitorHttp } from '@capacitor/core'
import { facility } from './facility'

interface ServerDate {
  /** Returns the `Date` header of a server's response; null if it can't be read. Throws if there is no response. */
  read: (url: string, timeoutMs: number) => Promise<string | null>
}

/** Native apps use a native request, because a web view hides the `Date` header of responses from other origins. */
export const serverDate = facility<ServerDate>({
  native: () => ({
    async read(rawUrl, timeoutMs) {
      const url = new URL(rawUrl, location.href).href
      const { headers } = await CapacitorHttp.request({
        url,
        method: 'HEAD',
        connectTimeout: timeoutMs,
        readTimeout: timeoutMs,
      })
      return new Headers(headers).get('Date')
    },
  }),
  browser: () => ({
    async read(url, timeoutMs) {
      const abortController = new AbortController()
      const timer = setTimeout(() => abortController.abort(), timeoutMs)
      try {
        const requestOptions = {
          method: 'HEAD',
          cache: 'no-store',
          signal: abortController.signal,
        } as const
        return (await fetch(url, requestOptions)).headers.get('Date')
      } finally {
        clearTimeout(timer)
      }
    },
  }),
})
