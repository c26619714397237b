import { facility } from './facility'

export type NetworkType = 'wifi' | 'cellular' | 'none' | 'unknown'

interface NetworkFacility {
  type: () => Promise<NetworkType>
  /** Reports each change of the network type until the returned function is called. */
  watch: (listener: (type: NetworkType) => void) => Promise<() => void>
}

/** Whether to load less data, because the user wants it or the network is slow. False if the browser can't tell. */
export function shouldSaveData() {
  const networkInfo = (navigator as { connection?: { saveData?: boolean; effectiveType?: string } })
    .connection
  return !!networkInfo?.saveData || /2g|3g/.test(networkInfo?.effectiveType ?? '')
}

export const network = facility<NetworkFacility>({
  async native() {
    const { Network } = await import('@capacitor/network')
    return {
      type: async () => (await Network.getStatus()).connectionType,
      async watch(listener) {
        const listenerHandle = await Network.addListener('networkStatusChange', (status) =>
          listener(status.connectionType),
        )
        return () => void listenerHandle.remove()
      },
    }
  },
  browser() {
    const type = (): NetworkType => (navigator.onLine ? 'unknown' : 'none')
    return {
      type: () => Promise.resolve(type()),
      watch(listener) {
        const abortController = new AbortController()
        const notifyListener = () => listener(type())
        addEventListener('online', notifyListener, { signal: abortController.signal })
        addEventListener('offline', notifyListener, { signal: abortController.signal })
        return Promise.resolve(() => abortController.abort())
      },
    }
  },
})
