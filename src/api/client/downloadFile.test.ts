import { Capacitor } from '@capacitor/core'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { loadingText } from '@/app/loadingWhile'
import { currentToast, dialogs } from '@/app/messages'
import { navigateTo } from '@/app/pageStack'
import { fake } from '@/device/facility'
import { PermissionRefused } from '@/device/permissions'
import { fileActions } from '@/device/shareOrSave'
import { transfer } from '@/device/transfer'
import { downloadFile } from './downloadFile'

const download = vi.fn(async ({ name }: Parameters<typeof transfer.download>[0]) => ({
  name,
  address: 'blob:1',
}))
const open = vi.fn(async () => {})
const saveToAlbum = vi.fn(async () => {})
const saveToDocuments = vi.fn(async () => ({
  name: '',
  address: '',
  path: 'file:///Documents/%E8%A1%A8.pdf',
}))

beforeEach(() => {
  setActivePinia(createPinia())
  vi.clearAllMocks()
  currentToast.value = undefined
  fake(transfer, { download })
  fake(fileActions, { open, saveToAlbum, saveToDocuments })
})

const mockResponse = (type: string, disposition = '') =>
  vi
    .spyOn(globalThis, 'fetch')
    .mockResolvedValueOnce(
      new Response('x', { headers: { 'Content-Type': type, 'Content-Disposition': disposition } }),
    )

test.each([
  ['/a.b/photo.JPG?v=1.2/3', /^\d+\.JPG$/, saveToAlbum, '已保存到相册'],
  ['/a.b/notice.pdf', /^\d+\.pdf$/, open, undefined],
])(
  'saves a picture to the album and opens a document: %s',
  async (url, expectedName, fileAction, expectedToast) => {
    await downloadFile(url)
    expect(download.mock.lastCall?.[0].name).toMatch(expectedName)
    expect(fileAction).toHaveBeenCalledTimes(1)
    expect(currentToast.value?.text).toBe(expectedToast)
    expect(loadingText.value).toBeUndefined()
  },
)

test('takes a missing file extension from the response headers', async () => {
  mockResponse('application/pdf;charset=UTF-8')
  await downloadFile('http://a.cn/getForm/7')
  expect(download.mock.lastCall?.[0].name).toMatch(/^\d+\.pdf$/)
  mockResponse('application/octet-stream', 'attachment; filename="a.b.docx"')
  await downloadFile('http://a.cn/getForm/7')
  expect(download.mock.lastCall?.[0].name).toMatch(/^\d+\.docx$/)
})

test('takes the file extension from the query if the response headers have none', async () => {
  mockResponse('application/octet-stream')
  await downloadFile('/download?id=7&fileName=田块.jpg')
  expect(download.mock.lastCall?.[0].name).toMatch(/^\d+\.jpg$/)
})

test('reports an error from the server or a failed download, and opens nothing', async () => {
  mockResponse('application/json')
  await downloadFile('http://a.cn/getForm/7')
  expect(download).not.toHaveBeenCalled()
  expect(currentToast.value?.text).toBe('下载失败')

  download.mockImplementationOnce(async ({ findRefusal }) => {
    throw findRefusal!('{"code":500,"msg":"请先缴费"}')!
  })
  await downloadFile('/a.pdf')
  expect(currentToast.value?.text).toBe('请先缴费')

  currentToast.value = undefined
  download.mockRejectedValueOnce(new Error('404'))
  await downloadFile('/a.pdf')
  expect(currentToast.value).toMatchObject({ text: '下载失败' })
  expect(open).not.toHaveBeenCalled()
  expect(loadingText.value).toBeUndefined()
})

test('after the user leaves the page, a finished or failed download shows nothing', async () => {
  for (const endDownload of [
    async () => ({ name: '', address: '' }),
    () => Promise.reject(new Error()),
  ]) {
    download.mockImplementationOnce(async () => {
      await navigateTo('/pages/user/setting/setting')
      return endDownload()
    })
    await downloadFile('/a.pdf')
  }
  expect(open).not.toHaveBeenCalled()
  expect(currentToast.value).toBeUndefined()
})

test('explains a missing viewer app and denied storage or album permissions', async () => {
  vi.spyOn(Capacitor, 'getPlatform').mockReturnValue('android')
  open.mockRejectedValueOnce(new Error('no app'))
  await downloadFile('/a.pdf')
  expect(currentToast.value?.text).toContain('/Documents/表.pdf')

  currentToast.value = undefined
  download.mockRejectedValueOnce(new PermissionRefused('storage'))
  await downloadFile('/a.pdf')
  saveToAlbum.mockRejectedValueOnce(new PermissionRefused('album'))
  await downloadFile('/a.png')
  expect(dialogs).toMatchObject([
    { title: '下载失败', content: '请在系统设置中允许使用存储空间', confirmText: '去设置' },
    { title: '保存失败', content: '请在系统设置中允许使用相册' },
  ])
  expect(currentToast.value).toBeUndefined()
})
