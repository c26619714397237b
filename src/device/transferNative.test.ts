import { Capacitor } from '@capacitor/core'
import { expect, test, vi } from 'vitest'
import { transfer } from './transfer'

const downloadFile = vi.hoisted(() => vi.fn((_given: { path: string }) => Promise.resolve()))
vi.mock('@capacitor/file-transfer', () => ({
  FileTransfer: { downloadFile, addListener: () => Promise.resolve({ remove: vi.fn() }) },
}))
vi.mock('@capacitor/filesystem', () => ({
  Directory: { Cache: 'cache', Documents: 'documents' },
  Filesystem: {
    mkdir: () => Promise.resolve(),
    getUri: ({ path, directory }: { path: string; directory: string }) =>
      Promise.resolve({
        uri: `file:///${directory}/${path.split('/').map(encodeURIComponent).join('/')}`,
      }),
  },
}))

test('downloads of one name at once are files of their own, by the very name', async () => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true)
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android')
  const name = '合同&附件,1+1=2#;@$100%.pdf'
  const download = () => transfer.download({ address: '/paper.pdf', name })
  await Promise.all([download(), download()])
  const paths = downloadFile.mock.calls.map(([{ path }]) => path)
  expect(new Set(paths).size).toBe(2)
  for (const path of paths) expect(path.endsWith(`/${name}`)).toBe(true)
})
