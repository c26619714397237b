import { expect, test } from 'vitest'
import { currentToast } from '@/app/messages'
import { fake } from '@/device/facility'
import { chooser, type MediaChoice } from '@/device/mediaChooser'
import { fakeCanvas, fakePictures } from '../../media/fakeCanvas'
import { chooseMedia } from './chooseMedia'

const files = ['image/jpeg', 'video/mp4', 'application/pdf', ''].map((type) => ({
  name: type,
  address: 'blob:1',
  file: new File(['x'], 'x', { type }),
}))

test.each<[MediaChoice['kind'], string[], string]>([
  ['picture', ['image/jpeg', ''], '请选择图片'],
  ['video', ['video/mp4', ''], '请选择视频'],
  ['any', ['image/jpeg', 'video/mp4', ''], '请选择图片或视频'],
])(
  'for the kind %s, only the file types %j are accepted',
  async (kind, acceptedTypes, toastText) => {
    fake(chooser, { pickMedia: async () => files })
    const chosenFiles = await chooseMedia({ kind, source: 'album', count: 9 })
    expect(chosenFiles.map(({ name }) => name)).toEqual(acceptedTypes)
    expect(currentToast.value?.text).toBe(toastText)
  },
)

test('shows a toast when the user picks more files than allowed', async () => {
  fake(chooser, { pickMedia: async () => [files[0]!, files[0]!, files[0]!] })
  expect(await chooseMedia({ kind: 'picture', source: 'album', count: 2 })).toHaveLength(2)
  expect(currentToast.value?.text).toBe('只能再添加2张，多选的没有添加')
})

test('a HEIC photo is converted to JPEG; if that fails, it is left out and a toast is shown', async () => {
  const { exportedImages } = fakeCanvas()
  fakePictures()
  const createPhoto = (address: string, name: string, type = '') => ({
    name,
    address,
    file: new File(['x'], name, { type }),
  })
  const album = [
    createPhoto('unreadable', 'a.HEIC'),
    createPhoto('40x30', 'b', 'image/heif'),
    files[0]!,
  ]
  fake(chooser, { pickMedia: async () => album })
  const chosen = await chooseMedia({ kind: 'picture', source: 'album', count: 9 })
  expect(chosen.map(({ file }) => file.type)).toEqual(['image/jpeg', 'image/jpeg'])
  expect(exportedImages).toMatchObject([{ width: 40, height: 30 }])
  expect(currentToast.value?.text).toContain('没有添加')
})
