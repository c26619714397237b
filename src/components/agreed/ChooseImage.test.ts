import { mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { nextTick } from 'vue'
import { compass } from '@/device/compass'
import { fake } from '@/device/facility'
import { chooser } from '@/device/mediaChooser'
import { useUserStore } from '@/store/useUserStore'
import { printWatermark } from '../media/printWatermark'
import ChooseImage from './ChooseImage.vue'

vi.mock('../media/printWatermark', () => ({ printWatermark: vi.fn() }))

const photo = { name: '1.jpg', address: 'blob:1', file: new File(['xyz'], '1.jpg') }
const pickMedia = vi.fn(async () => [photo])

beforeEach(() => {
  vi.useFakeTimers()
  vi.clearAllMocks()
  setActivePinia(createPinia())
  fake(chooser, { pickMedia })
  vi.mocked(printWatermark).mockResolvedValue(photo)
  fake(compass, { watch: () => Promise.reject(new Error('no sensors')) })
  vi.spyOn(console, 'warn').mockReturnValue()
})
afterEach(() => vi.useRealTimers())

async function openSheet(props: InstanceType<typeof ChooseImage>['$props']) {
  const sheet = mount(ChooseImage, { props })
  const exposed = sheet.vm as unknown as { show: boolean }
  exposed.show = true
  await nextTick()
  const tap = async (name: string) => {
    await sheet
      .findAll('button')
      .find((button) => button.text() === name)!
      .trigger('click')
    await vi.advanceTimersByTimeAsync(500)
  }
  return { sheet, tap, exposed }
}

test('emits the chosen photos; without a compass, the stored heading is null', async () => {
  const { sheet, tap, exposed } = await openSheet({ count: 6, capture: 'camera' })
  expect(sheet.findAll('button').map((button) => button.text())).toEqual(['拍摄', '取消'])
  await tap('拍摄')
  expect(pickMedia).toHaveBeenCalledWith({ source: 'camera', kind: 'picture', count: 6 })
  const path = 'blob:1#1.jpg'
  const result = { tempFilePaths: [path], tempFiles: [{ path, size: 3 }] }
  expect(sheet.emitted('onSuccess')).toMatchObject([[result, 'img']])
  expect(useUserStore().degree).toBeNull()
  expect(exposed.show).toBe(false)
})

test('picks one video at a time; with `original`, emits only the source', async () => {
  const video = await openSheet({ fileType: 'video', count: 9 })
  await video.tap('相册')
  expect(pickMedia).toHaveBeenCalledWith({ source: 'album', kind: 'video', count: 1 })
  const original = await openSheet({ original: true })
  await original.tap('相册')
  expect(original.sheet.emitted('onOriginalSuccess')).toEqual([['album']])
  expect(pickMedia).toHaveBeenCalledTimes(1)
})

test('with `watermark`, photos can only come from the camera', async () => {
  const cameraMsg = { taskName: '核查', address: '青禾溪村', direction: 90, lon: 113.5, lat: 28.1 }
  const { sheet, tap, exposed } = await openSheet({ watermark: true, cameraMsg })
  await tap('相册')
  expect([pickMedia.mock.calls.length, exposed.show]).toEqual([0, true])
  await tap('拍摄')
  const [printed] = vi.mocked(printWatermark).mock.calls[0]!
  expect(printed.watermark).toMatchObject([
    { content: '项目名称: 核查' },
    { content: '拍摄地点: 青禾溪村' },
    { content: '方       位: 东' },
    { content: '坐       标: 113.500000, 28.100000' },
  ])
  expect(sheet.emitted('onWatermarkSuccess')).toMatchObject([
    ['blob:1', { url: 'blob:1#1.jpg', file: photo.file }],
  ])
})
