import { mount, type VueWrapper } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { compass } from '@/device/compass'
import { fake } from '@/device/facility'
import { chooser, type MediaChoice } from '@/device/mediaChooser'
import { transfer } from '@/device/transfer'
import { useUserStore } from '@/store/useUserStore'
import MyUpload from './MyUpload.vue'

const createFile = (name: string, type = 'image/jpeg') => ({
  name,
  address: `blob:${name}`,
  file: new File(['x'], name, { type }),
})

const pickMedia = vi.fn<(choice: MediaChoice) => Promise<ReturnType<typeof createFile>[]>>()
const flushTimers = () => new Promise((resolve) => setTimeout(resolve))

beforeEach(() => {
  setActivePinia(createPinia())
  let clock = 0
  // Puts ten seconds between taps, so that none counts as a double tap.
  vi.spyOn(performance, 'now').mockImplementation(() => (clock += 10_000))
  pickMedia.mockReset()
  fake(chooser, { pickMedia })
  fake(compass, {
    watch: async (listener) => {
      listener(120)
      return () => {}
    },
  })
})

const mountList = (props: InstanceType<typeof MyUpload>['$props']) =>
  mount(MyUpload, { props }) as VueWrapper

async function addFiles(list: VueWrapper) {
  await flushTimers()
  await list.get('.add').trigger('click')
  await flushTimers()
}

test('picks and emits only as many files as `maxCount` allows', async () => {
  pickMedia.mockResolvedValue([createFile('1.jpg'), createFile('2.jpg'), createFile('3.jpg')])
  const fileList = [{ url: '/old.jpg' }]
  const list = mountList({ fileList, maxCount: 3, multiple: true, capture: 'camera', name: '1' })
  await addFiles(list)
  expect(pickMedia).toHaveBeenCalledWith({ kind: 'picture', source: 'camera', count: 2 })
  expect(list.emitted('getFileType')).toEqual([['image']])
  expect(list.emitted('afterRead')).toMatchObject([
    [{ name: '1', index: 1, type: 'camera', file: [{ name: '1.jpg' }, { heading: 120 }] }],
  ])
  expect(useUserStore().degree).toBe(120)

  await list.setProps({ fileList: [...fileList, { url: '/2.jpg' }, { url: '/3.jpg' }] })
  expect(list.find('.add').exists()).toBe(false)
})

test("deleting a file removes it from the caller's list exactly once", async () => {
  const fileList = reactive([{ url: '/a.jpg' }, { url: '/b.jpg' }, { url: '/c.jpg' }])
  const list = mountList({ fileList, name: '2' })
  await list.findAll('[aria-label=删除]')[1]!.trigger('click')
  expect(fileList).toEqual([{ url: '/a.jpg' }, { url: '/c.jpg' }])
  expect(list.emitted('delete')).toEqual([[{ index: 1, name: '2', file: { url: '/b.jpg' } }]])
})

test('with `videoAble`, the first file decides whether the list holds photos or videos', async () => {
  pickMedia.mockResolvedValue([createFile('1.mp4', 'video/mp4'), createFile('2.jpg')])
  const props = { accept: 'all', videoAble: true, multiple: true, capture: ['album'] } as const
  const list = mountList({ ...props, fileList: [] })
  await addFiles(list)
  expect(pickMedia.mock.lastCall?.[0].kind).toBe('any')
  expect(list.emitted('getFileType')).toEqual([['video']])
  expect(list.emitted('afterRead')).toMatchObject([[{ file: [{ name: '1.mp4' }] }]])
  await list.setProps({ fileList: [{ url: '/1.mp4' }] })
  await addFiles(list)
  expect(pickMedia.mock.lastCall?.[0].kind).toBe('video')
})

test('with `returnUrl`, the list uploads the files itself and emits their URLs', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  const reply = { code: 200, data: '/files/1.jpg;' }
  const upload = vi.fn(async () => ({ statusCode: 200, text: JSON.stringify(reply) }))
  fake(transfer, { upload })
  pickMedia.mockResolvedValue([createFile('1.jpg')])
  const list = mountList({ fileList: [], returnUrl: true, capture: 'album' })
  await list.get('.add').trigger('click')
  await vi.advanceTimersByTimeAsync(500)
  expect(list.text()).toContain('上传中')
  await vi.advanceTimersByTimeAsync(1000)
  vi.useRealTimers()
  expect(list.emitted('afterRead')).toEqual([[['/files/1.jpg']]])
})
