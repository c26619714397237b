import { beforeEach, expect, test, vi } from 'vitest'
import { currentToast } from '@/app/messages'
import { handOver } from '@/device/shareOrSave'
import { transfer } from '@/device/transfer'
import { takeFile } from './takeNewsFile'

vi.mock('@/device/shareOrSave', () => ({ handOver: { open: vi.fn(), saveToAlbum: vi.fn() } }))
vi.mock('@/device/transfer', () => ({ transfer: { download: vi.fn() } }))

beforeEach(() => {
  vi.resetAllMocks()
  vi.mocked(handOver.open).mockResolvedValue()
  vi.mocked(transfer.download).mockImplementation(({ name }) =>
    Promise.resolve({ name, address: 'blob:', path: `file:///documents/${name}` }),
  )
})

test.each([
  ['a/film.mp4', 'video', '保存成功'],
  ['a/photo.jpg', 'picture', '保存成功'],
  ['a/%E6%B8%85%E5%8D%95.pdf', undefined, '保存成功,位置为：file:///documents/清单.pdf'],
  ['a/photo.JPG', undefined, '保存成功,位置为：file:///documents/photo.JPG'],
])('%s goes to the album as %s, or else to the documents', async (address, kind, said) => {
  await takeFile(address)
  expect(currentToast.value?.text).toBe(said)
  if (kind) expect(handOver.saveToAlbum).toHaveBeenCalledWith(expect.anything(), kind)
  else expect(handOver.open).toHaveBeenCalledOnce()
})

test('what did not arrive, and what the album refuses, is told as a failure', async () => {
  vi.mocked(handOver.saveToAlbum).mockRejectedValue(new Error('full'))
  await takeFile('a/photo.jpg')
  expect(currentToast.value?.text).toBe('保存失败')
  vi.mocked(transfer.download).mockRejectedValue(new Error('404'))
  await takeFile('a/photo.jpg')
  expect(currentToast.value?.text).toBe('下载失败')
})

test('a browser saves a document, and does not only show it', async () => {
  vi.mocked(transfer.download).mockResolvedValue({ name: '清单.pdf', address: 'blob:' })
  await takeFile('a/%E6%B8%85%E5%8D%95.pdf')
  expect(currentToast.value?.text).toBe('保存成功')
  expect(handOver.saveToAlbum).toHaveBeenCalledOnce()
  expect(handOver.open).not.toHaveBeenCalled()
})
