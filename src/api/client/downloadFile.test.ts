import { beforeEach, expect, test, vi } from 'vitest'
import { loadingText } from '@/app/loadingWhile'
import { currentToast } from '@/app/messages'
import { fake } from '@/device/facility'
import { handOver } from '@/device/shareOrSave'
import { transfer } from '@/device/transfer'
import { downloadFile } from './downloadFile'

const download = vi.fn(async ({ name }: { name: string }) => ({ name, address: 'blob:1' }))
const open = vi.fn(async () => {})
const saveToAlbum = vi.fn(async () => {})

beforeEach(() => {
  vi.clearAllMocks()
  currentToast.value = undefined
  fake(transfer, { download })
  fake(handOver, { open, saveToAlbum })
})

const server = (type: string, disposition = '') =>
  vi
    .spyOn(globalThis, 'fetch')
    .mockResolvedValueOnce(
      new Response('x', { headers: { 'Content-Type': type, 'Content-Disposition': disposition } }),
    )

test.each([
  ['/a.b/photo.JPG?v=1.2/3', /^\d+\.JPG$/, saveToAlbum, '已保存到相册'],
  ['/a.b/notice.pdf', /^\d+\.pdf$/, open, undefined],
])('%s', async (address, name, receiver, told) => {
  await downloadFile(address)
  expect(download.mock.lastCall?.[0].name).toMatch(name)
  expect(receiver).toHaveBeenCalledTimes(1)
  expect(currentToast.value?.text).toBe(told)
  expect(loadingText.value).toBeUndefined()
})

test('an address without an extension takes it from the reply', async () => {
  server('application/pdf;charset=UTF-8')
  await downloadFile('http://a.cn/getForm/7')
  expect(download.mock.lastCall?.[0].name).toMatch(/^\d+\.pdf$/)
  server('application/octet-stream', 'attachment; filename="a.b.docx"')
  await downloadFile('http://a.cn/getForm/7')
  expect(download.mock.lastCall?.[0].name).toMatch(/^\d+\.docx$/)
})

test('what the reply hides, the address may tell', async () => {
  server('application/octet-stream')
  await downloadFile('/download?id=7&fileName=田块.jpg')
  expect(download.mock.lastCall?.[0].name).toMatch(/^\d+\.jpg$/)
})

test('a refused or broken download is told, and opens nothing', async () => {
  server('application/json')
  await downloadFile('http://a.cn/getForm/7')
  expect(download).not.toHaveBeenCalled()
  expect(currentToast.value?.text).toBe('下载失败')

  currentToast.value = undefined
  download.mockRejectedValueOnce(new Error('404'))
  await downloadFile('/a.pdf')
  expect(currentToast.value).toMatchObject({ text: '下载失败' })
  expect(open).not.toHaveBeenCalled()
  expect(loadingText.value).toBeUndefined()
})
