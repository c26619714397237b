import { facility } from './facility'

/** Temporary files of the app: downloads, files passed to other apps, and the web view's cache. */
interface AppCacheFacility {
  /** Returns the size in bytes. */
  size: () => Promise<number>
  /** Deletes the temporary files, except those still in use. */
  clear: () => Promise<void>
}

// `navigator.storage` and `caches` exist only on pages from a secure origin, so not with a test server on the local
// network.
const webCache: AppCacheFacility = {
  // iPhones support this since iOS 17.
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

    async function getFolderSize(path: string): Promise<number> {
      const { files } = await Filesystem.readdir({ path, directory })
      let sum = 0
      for (const { name, type, size } of files)
        sum += type === 'directory' ? await getFolderSize(`${path}/${name}`) : size
      return sum
    }

    return {
      size: async () => (await getFolderSize('')) + (await webCache.size()),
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
