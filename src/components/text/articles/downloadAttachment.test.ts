/*
 * Runs `downloadAttachment` with a faked download, album and file opener, and checks the toast,
 * the kind saved to the album and whether a document was opened. Each row sets `platform`, which
 * both the Capacitor spy and the faked download read when they are called.
 */
import { Capacitor } from '@capacitor/core'
import { beforeEach, expect, test, vi } from 'vitest'
import { currentToast } from '@/app/messages'
import { fake } from '@/device/facility'
import { fileActions } from '@/device/shareOrSave'
import { transfer } from '@/device/transfer'
import { downloadAttachment } from './downloadAttachment'

const download = vi.fn(async ({ name }: { name: string }) => ({
  name,
  address: 'blob:1',
  path: platform === 'web' ? undefined : `file:///documents/${encodeURIComponent(name)}`,
}))
const open = vi.fn(async () => {})
const saveToAlbum = vi.fn(async (..._given: unknown[]) => {})
let platform = ''

beforeEach(() => {
  vi.clearAllMocks()
  // The iOS row expects no toast at all, so one left by an earlier row would make it fail.
  currentToast.value = undefined
  vi.spyOn(Capacitor, 'getPlatform').mockImplementation(() => platform)
  fake(transfer, { download })
  fake(fileActions, { open, saveToAlbum })
})

// "photo.JPG" counts as a document because the extension check is case-sensitive. A lone "%" as in
// "补贴50%.pdf" is no valid escape, yet the name must survive. In the web row a PDF goes through
// `saveToAlbum` as a 'picture'.
test.each([
  ['android', 'a/film.mp4', 'video', '保存成功'],
  ['android', 'a/photo.jpg', 'picture', '保存成功'],
  ['android', 'a/photo.JPG', undefined, '保存成功,位置为：/documents/photo.JPG'],
  ['android', 'a/%E6%B8%85%E5%8D%95.pdf', undefined, '保存成功,位置为：/documents/清单.pdf'],
  ['android', 'a/补贴50%.pdf', undefined, '保存成功,位置为：/documents/补贴50%.pdf'],
  ['ios', 'a/notice.pdf', undefined, undefined],
  // A browser saves documents to its downloads folder too.
  ['web', 'a/notice.pdf', 'picture', '保存成功'],
])(
  'saves or opens a file, depending on its extension and the platform: on %s, %s',
  async (platformName, url, kind, toastText) => {
    platform = platformName
    await downloadAttachment(url)
    expect(currentToast.value?.text).toBe(toastText)
    expect(saveToAlbum.mock.calls.map(([, savedKind]) => savedKind)).toEqual(kind ? [kind] : [])
    expect(open).toHaveBeenCalledTimes(kind ? 0 : 1)
  },
)

test('shows an error toast if the download fails or the album can’t be written', async () => {
  // Each rejection applies to one call only, so the second download fails before anything is
  // saved.
  saveToAlbum.mockRejectedValueOnce(new Error('full'))
  await downloadAttachment('a/photo.jpg')
  expect(currentToast.value?.text).toBe('保存失败')
  download.mockRejectedValueOnce(new Error('404'))
  await downloadAttachment('a/photo.jpg')
  expect(currentToast.value?.text).toBe('下载失败')
})
