/*
 * Mounts the cropper with faked pictures and a faked canvas, taps its buttons by their labels and
 * inspects what reaches the canvas and which events come out. Covered are the exported size and
 * format, a retry after a failure, and the rotation across a change of picture. The last test
 * calls the file check directly, without the component.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { loadingText } from '@/app/loadingWhile'
import { currentToast } from '@/app/messages'
import { toChosenFile } from '@/device/deviceFile'
import { fake } from '@/device/facility'
import { chooser } from '@/device/mediaChooser'
import { getPictureError } from './cropPicture'
import { fakeCanvas, fakePictures } from './fakeCanvas'
import ImageCropper from './ImageCropper.vue'

// The test DOM has no layout and would report sizes of 0, which leaves no room to fit a picture
// into.
beforeEach(() => {
  fakePictures()
  vi.spyOn(HTMLElement.prototype, 'clientWidth', 'get').mockReturnValue(375)
  vi.spyOn(HTMLElement.prototype, 'clientHeight', 'get').mockReturnValue(812)
})

async function mountCropper(props = {}) {
  const wrapper = mount(ImageCropper, { props: { imgSrc: '3000x4000', ...props } })
  await flushPromises()
  const tap = async (label: string) => {
    await wrapper.get(`[aria-label="${label}"]`).trigger('click')
    await flushPromises()
  }
  return { wrapper, tap }
}

test('exports the cropped part at the screen’s resolution', async () => {
  const { exportedImages } = fakeCanvas(3)
  const { wrapper, tap } = await mountCropper({
    cropperType: 'fixed',
    fileType: 'JPG',
    quality: '0.8',
  })
  await tap('完成裁剪')
  // The 3000 x 4000 picture is fitted to a width of 365 px, and the square box spans that width:
  // 365 x 3 = 1095. The quality arrives as a string and has to reach the canvas as a number.
  expect(exportedImages).toEqual([{ width: 1095, height: 1095, type: 'image/jpeg', quality: 0.8 }])
  expect(wrapper.emitted('getImg')).toEqual([[expect.stringMatching(/^blob:/)]])
  expect(wrapper.attributes('style')).toContain('display: none')
})

test('a failed export emits nothing and can be retried', async () => {
  const { toBlob } = fakeCanvas()
  const { wrapper, tap } = await mountCropper()
  // `toBlob` reports failure by passing null, not by throwing. The mock does so for one call, so
  // the second tap succeeds.
  toBlob.mockImplementationOnce((done) => done(null))
  await tap('完成裁剪')
  expect(currentToast.value?.text).toBe('图片截取失败')
  expect(loadingText.value).toBeUndefined()
  expect(wrapper.emitted('getImg')).toBeUndefined()
  await tap('完成裁剪')
  expect(wrapper.emitted('getImg')).toHaveLength(1)
})

test('each rotation adds to the previous one, and a new picture starts unrotated', async () => {
  const { calls } = fakeCanvas()
  const { wrapper, tap } = await mountCropper()
  const angle = () => ((calls('rotate').at(-1)?.args[0] as number) * 180) / Math.PI
  // In degrees, 90 + 90 - 90 = 90.
  for (const side of ['右', '右', '左']) await tap(`向${side}旋转`)
  expect(angle()).toBe(90)
  const file = new File(['x'], 'new.png')
  const newPicture = { ...toChosenFile(file), address: '600x800' }
  const restore = fake(chooser, { pickMedia: async () => [newPicture] })
  await tap('换一张图片')
  await wrapper.get('.van-popup button').trigger('click')
  await vi.waitFor(() => expect(angle()).toBe(0))
  restore()
  await tap('向右旋转')
  // If the old angle had been carried over to the new picture, this would be 180.
  expect(angle()).toBe(90)
})

// The limit is exclusive: 20 x 1024 x 1024 = 20,971,520 bytes is refused, one byte less passes.
// The extension is what follows the last dot, in any case.
test.each([
  ['a.gif', 10, '请上传jpg、jpeg、png类型的图片'],
  ['a.PNG', 20_971_520, '图片大小不能超过20M，当前大小20480.00KB'],
  ['a.b.Jpeg', 20_971_519, undefined],
])(
  'accepts only JPEG and PNG files of less than 20 MB: %s with %i bytes',
  (name, size, refusal) => {
    expect(getPictureError({ name, size } as File)).toBe(refusal)
  },
)
