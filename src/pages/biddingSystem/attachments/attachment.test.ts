import { Capacitor } from '@capacitor/core'
import { beforeEach, expect, test, vi } from 'vitest'
import { currentToast, dialogs } from '@/app/messages'
import { fake } from '@/device/facility'
import { fileActions } from '@/device/shareOrSave'
import { transfer } from '@/device/transfer'
import { openAttachment, openProjectDocument, splitAttachmentNames } from './attachment'

const download = vi.fn(async ({ name }: { name: string; url: string }) => ({
  name,
  address: 'blob:1',
  path: `/documents/${name}`,
}))
const open = vi.fn(async () => {})
const saveToAlbum = vi.fn(async () => {})
const share = vi.fn(async () => 'shared' as const)

beforeEach(() => {
  vi.clearAllMocks()
  currentToast.value = undefined
  fake(transfer, { download })
  fake(fileActions, { open, saveToAlbum, share })
})

const mockPlatform = (system: string) => vi.spyOn(Capacitor, 'getPlatform').mockReturnValue(system)

test.each([
  ['android', '图纸.png', saveToAlbum, '保存成功'],
  ['android', '图纸.PNG', open, '保存成功,位置为：/documents/图纸.PNG'],
  ['ios', '图纸.jpeg', saveToAlbum, '图片已保存到相册'],
  ['ios', '勘查.mov', saveToAlbum, '视频已保存到相册'],
  ['ios', '公告.PDF', open, '文件已打开'],
  ['ios', '地块.dwg', share, '分享成功'],
])(
  'on %s, saves, opens or shares the file %s, depending on its extension',
  async (system, name, fileAction, toastText) => {
    mockPlatform(system)
    await openProjectDocument(name)
    expect(fileAction).toHaveBeenCalledTimes(1)
    expect(currentToast.value?.text).toBe(toastText)
  },
)

test('encodes the file name of a notice attachment in its URL, and opens a ".jpeg" file like a document', async () => {
  mockPlatform('ios')
  await openAttachment('a&b#1 50%.jpeg')
  expect(download.mock.lastCall?.[0].url).toMatch(/\?fileName=a%26b%231%2050%25\.jpeg$/)
  expect(open).toHaveBeenCalledTimes(1)
})

test("shows an error if a file can't be saved to the album, and its path if it can't be shared", async () => {
  mockPlatform('ios')
  saveToAlbum.mockRejectedValueOnce(new Error('refused'))
  await openProjectDocument('a.jpeg')
  expect(currentToast.value?.text).toBe('保存失败，请检查相册权限')
  share.mockRejectedValueOnce(new Error('no sheet'))
  void openProjectDocument('a.dwg')
  await vi.waitFor(() => expect(dialogs.at(-1)?.content).toContain('/documents/a.dwg'))
})

test('splits attachment names at commas', () => {
  expect(
    ['', undefined, 'a.pdf', 'a.pdf,b.pdf'].map((text) => splitAttachmentNames(text).length),
  ).toEqual([0, 0, 1, 2])
})
