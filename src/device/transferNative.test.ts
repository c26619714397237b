import { Capacitor } from '@capacitor/core'
import { beforeEach, expect, test, vi } from 'vitest'
import { transfer } from './transfer'

const downloadFile = vi.hoisted(() => vi.fn((_given: { path: string }) => Promise.resolve()))
const storage = vi.hoisted(() => ({ publicStorage: 'prompt', answer: 'granted', asked: 0 }))
vi.mock('@capacitor/file-transfer', () => ({
  FileTransfer: { downloadFile, addListener: () => Promise.resolve({ remove: vi.fn() }) },
}))
vi.mock('@capacitor/filesystem', () => ({
  Directory: { Cache: 'cache', Documents: 'documents' },
  Filesystem: {
    checkPermissions: async () => storage,
    requestPermissions: async () => {
      storage.asked++
      await Promise.resolve()
      storage.publicStorage = storage.answer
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
])('parallel downloads request the storage permission once: %s', async (answer, status) => {
  Object.assign(storage, { publicStorage: 'prompt', answer, asked: 0 })
  const download = () => transfer.download({ address: '/part.png', name: 'part.png' })
  const results = await Promise.allSettled([download(), download(), download()])
  expect(results.map((end) => end.status)).toEqual([status, status, status])
  expect(storage.asked).toBe(1)
})

test('parallel downloads with the same name become separate files with that exact name', async () => {
  downloadFile.mockClear()
  const name = '合同&附件,1+1=2#;@$100%.pdf'
  const download = () => transfer.download({ address: '/paper.pdf', name })
  await Promise.all([download(), download()])
  const paths = downloadFile.mock.calls.map(([{ path }]) => path)
  expect(new Set(paths).size).toBe(2)
  for (const path of paths) expect(path.endsWith(`/${name}`)).toBe(true)
})
