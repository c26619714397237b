import { mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { h, nextTick } from 'vue'
import ServerPicture from './ServerPicture.vue'

afterEach(() => vi.unstubAllGlobals())

test('photos load while near the screen, four at a time, so that requests find a free connection', async () => {
  let notifyObserver: IntersectionObserverCallback = () => {}
  vi.stubGlobal(
    'IntersectionObserver',
    vi.fn(function (callback: IntersectionObserverCallback) {
      notifyObserver = callback
      return { observe: vi.fn(), unobserve: vi.fn() }
    }),
  )
  vi.spyOn(HTMLImageElement.prototype, 'complete', 'get').mockReturnValue(false)
  const list = mount(() =>
    Array.from({ length: 8 }, (_, index) => h(ServerPicture, { src: `/showFile/${index}.jpg` })),
  )
  await nextTick()
  const photos = list.findAll('img').map(({ element }) => element)
  const scroll = async (isIntersecting: boolean, ...indexes: number[]) => {
    const changes = indexes.map((index) => ({ target: photos[index], isIntersecting }))
    notifyObserver(changes as unknown as IntersectionObserverEntry[], {} as IntersectionObserver)
    await nextTick()
  }
  const getLoading = () =>
    photos.flatMap((photo, index) => (photo.hasAttribute('src') ? index : []))

  expect(getLoading()).toEqual([])
  await scroll(true, 0, 1, 2, 3, 4, 5)
  expect(getLoading()).toEqual([0, 1, 2, 3])
  photos[1]!.dispatchEvent(new Event('load'))
  await nextTick()
  expect(getLoading()).toEqual([0, 1, 2, 3, 4])
  await scroll(false, 0, 1)
  expect(getLoading()).toEqual([1, 2, 3, 4, 5])
  list.unmount()
  expect(getLoading()).toEqual([1])
})
