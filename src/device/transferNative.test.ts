/*
 * Tests native downloads on a simulated Android phone whose plug-ins are replaced by an in-memory
 * documents folder and a permission state. A download asks for the permission, picks a path, lets
 * `downloadFile` fill the map and then checks small files for a refusal. The mocks are hoisted
 * because the `vi.mock` factories run before the rest of the module.
 */
import { Capacitor } from '@capacitor/core'
import { beforeEach, expect, test, vi } from 'vitest'
import { transfer } from './transfer'

/** Texts of the files in the documents folder, by name. */
const documents = vi.hoisted(() => new Map<string, string>())
const downloadFile = vi.hoisted(() =>
  vi.fn(async ({ path, url }: { path: string; url: string }) => {
    // The part of the URL after `#` becomes the content of the file, so `/1#first` stores "first".
    // Cached files are not recorded.
    if (path.includes('/documents/')) documents.set(path.split('/').at(-1)!, url.split('#')[1]!)
  }),
)
const storage = vi.hoisted(() => ({
  publicStorage: 'prompt',
  userAnswer: 'granted',
  requestCount: 0,
}))
vi.mock('@capacitor/file-transfer', () => ({
  FileTransfer: { downloadFile, addListener: () => Promise.resolve({ remove: vi.fn() }) },
}))
vi.mock('@capacitor/filesystem', () => ({
  Directory: { Cache: 'cache', Documents: 'documents' },
  Encoding: { UTF8: 'utf8' },
  Filesystem: {
    stat: async ({ path }: { path: string }) => {
      // The rejection tells the search for a free path that the name is not taken.
      if (!documents.has(path)) throw new Error('no such file')
      return { size: documents.get(path)!.length }
    },
    readFile: async ({ path }: { path: string }) => ({ data: documents.get(path) }),
    deleteFile: async ({ path }: { path: string }) => void documents.delete(path),
    checkPermissions: async () => storage,
    requestPermissions: async () => {
      storage.requestCount++
      // Keeps the request pending for a moment, so that the parallel downloads overlap with it.
      await Promise.resolve()
      storage.publicStorage = storage.userAnswer
    },
    mkdir: () => Promise.resolve(),
    getUri: ({ path, directory }: { path: string; directory: string }) =>
      Promise.resolve({
        uri: `file:///${directory}/${path.split('/').map(encodeURIComponent).join('/')}`,
      }),
  },
}))

beforeEach(() => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true)
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android')
})

test.each([
  ['denied', 'rejected'],
  ['granted', 'fulfilled'],
])(
  'parallel downloads request the storage permission only once, whether it is granted or not: %s',
  async (userAnswer, status) => {
    // Changes the shared object in place, since the file system mock refers to it.
    Object.assign(storage, { publicStorage: 'prompt', userAnswer, requestCount: 0 })
    const download = () => transfer.download({ url: '/part.png', name: 'part.png' })
    const results = await Promise.allSettled([download(), download(), download()])
    expect(results.map((result) => result.status)).toEqual([status, status, status])
    expect(storage.requestCount).toBe(1)
  },
)

test('in the cache, parallel downloads with the same name become separate files with that exact name', async () => {
  downloadFile.mockClear()
  const name = '合同&附件,1+1=2#;@$100%.pdf'
  const download = () => transfer.download({ url: '/paper.pdf', name })
  await Promise.all([download(), download()])
  const paths = downloadFile.mock.calls.map(([{ path }]) => path)
  // The names are equal, so two different paths mean that each download got its own folder.
  expect(new Set(paths).size).toBe(2)
  for (const path of paths) expect(path.endsWith(`/${name}`)).toBe(true)
})

test('in the documents folder, a file never replaces another one, and a refusal isn’t stored', async () => {
  storage.publicStorage = 'granted'
  const findRefusal = (text: string) => (text === 'refused' ? new Error(text) : undefined)
  const download = (text: string) =>
    transfer.download({ url: `/1#${text}`, name: '附件.pdf', inDocumentsFolder: true, findRefusal })
  await download('first')
  await download('second')
  // The third file is first stored as `附件(2).pdf`. Its 7 characters are under the size limit for
  // refusals, so it is read, recognised and deleted.
  await expect(download('refused')).rejects.toThrow('refused')
  expect([...documents]).toEqual([
    ['附件.pdf', 'first'],
    ['附件(1).pdf', 'second'],
  ])
})
