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

const chosen = (name: string, type = 'image/jpeg') => ({
  name,
  address: `blob:${name}`,
  file: new File(['x'], name, { type }),
})

const pickMedia = vi.fn<(choice: MediaChoice) => Promise<ReturnType<typeof chosen>[]>>()
const settled = () => new Promise((resolve) => setTimeout(resolve))

beforeEach(() => {
  setActivePinia(createPinia())
  let clock = 0
  // Makes each tap come long after the previous one.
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

const listWith = (props: InstanceType<typeof MyUpload>['$props']) =>
  mount(MyUpload, { props }) as VueWrapper

async function add(list: VueWrapper) {
  await settled()
  await list.get('.add').trigger('click')
  await settled()
}

test('requests, accepts and reports only as many files as maxCount allows', async () => {
  pickMedia.mockResolvedValue([chosen('1.jpg'), chosen('2.jpg'), chosen('3.jpg')])
  const fileList = [{ url: '/old.jpg' }]
  const list = listWith({ fileList, maxCount: 3, multiple: true, capture: 'camera', name: '1' })
  await add(list)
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
  const list = listWith({ fileList, name: '2' })
  await list.findAll('[aria-label=删除]')[1]!.trigger('click')
  expect(fileList).toEqual([{ url: '/a.jpg' }, { url: '/c.jpg' }])
  expect(list.emitted('delete')).toEqual([[{ index: 1, name: '2', file: { url: '/b.jpg' } }]])
})

test('the first file decides whether a list holds photos or videos', async () => {
  pickMedia.mockResolvedValue([chosen('1.mp4', 'video/mp4'), chosen('2.jpg')])
  const props = { accept: 'all', videoAble: true, multiple: true, capture: ['album'] } as const
  const list = listWith({ ...props, fileList: [] })
  await add(list)
  expect(pickMedia.mock.lastCall?.[0].kind).toBe('any')
  expect(list.emitted('getFileType')).toEqual([['video']])
  expect(list.emitted('afterRead')).toMatchObject([[{ file: [{ name: '1.mp4' }] }]])
  await list.setProps({ fileList: [{ url: '/1.mp4' }] })
  await add(list)
  expect(pickMedia.mock.lastCall?.[0].kind).toBe('video')
})

test('with returnUrl, the list uploads the files itself and emits their URLs', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  const answer = { code: 200, data: '/files/1.jpg;' }
  const upload = vi.fn(async () => ({ statusCode: 200, text: JSON.stringify(answer) }))
  fake(transfer, { upload })
  pickMedia.mockResolvedValue([chosen('1.jpg')])
  const list = listWith({ fileList: [], returnUrl: true, capture: 'album' })
  await list.get('.add').trigger('click')
  await vi.advanceTimersByTimeAsync(500)
  expect(list.text()).toContain('上传中')
  await vi.advanceTimersByTimeAsync(1000)
  vi.useRealTimers()
  expect(list.emitted('afterRead')).toEqual([[['/files/1.jpg']]])
})
