import { facility } from './facility'

/** Temporary data of the app: downloads, files handed to other apps, what the web view set aside. */
interface AppCacheFacility {
  /** In bytes. */
  size: () => Promise<number>
  /** What can't be removed, because something still uses it, stays. */
  clear: () => Promise<void>
}

// Both are missing on pages that were not loaded safely, such as a test server's on the local network.
const webCache: AppCacheFacility = {
  // iPhones tell it since iOS 17.
  size: async () =>
    'storage' in navigator && 'estimate' in navigator.storage
      ? ((await navigator.storage.estimate()).usage ?? 0)
      : 0,
  async clear() {
    if (!('caches' in globalThis)) return
    for (const name of await caches.keys()) await caches.delete(name)
  },
}

export const appCache = facility<AppCacheFacility>({
  async native() {
    const { Directory, Filesystem } = await import('@capacitor/filesystem')
    const directory = Directory.Cache

    async function sizeOf(path: string): Promise<number> {
      const { files } = await Filesystem.readdir({ path, directory })
      let sum = 0
      for (const { name, type, size } of files)
        sum += type === 'directory' ? await sizeOf(`${path}/${name}`) : size
      return sum
    }

    return {
      size: async () => (await sizeOf('')) + (await webCache.size()),
      async clear() {
        const { files } = await Filesystem.readdir({ path: '', directory })
        await Promise.allSettled(
          files.map(({ name: path, type }) =>
            type === 'directory'
              ? Filesystem.rmdir({ path, directory, recursive: true })
              : Filesystem.deleteFile({ path, directory }),
          ),
        )
        await webCache.clear()
      },
    }
  },
  browser: () => webCache,
})
