import { CapacitorHttp } from '@capacitor/core'
import { facility } from './facility'

interface ServerDate {
  /** Returns the `Date` header of a server's response; null if it is hidden. Throws if there is no response. */
  read: (address: string, patience: number) => Promise<string | null>
}

/** A web view hides the time in responses from other origins; native requests can read it. */
export const serverDate = facility<ServerDate>({
  native: () => ({
    async read(address, patience) {
      const url = new URL(address, location.href).href
      const { headers } = await CapacitorHttp.request({
        url,
        method: 'HEAD',
        connectTimeout: patience,
        readTimeout: patience,
      })
      return new Headers(headers).get('Date')
    },
  }),
  browser: () => ({
    async read(address, patience) {
      const abortController = new AbortController()
      const timer = setTimeout(() => abortController.abort(), patience)
      try {
        const requestOptions = {
          method: 'HEAD',
          cache: 'no-store',
          signal: abortController.signal,
        } as const
        return (await fetch(address, requestOptions)).headers.get('Date')
      } finally {
        clearTimeout(timer)
      }
    },
  }),
})
