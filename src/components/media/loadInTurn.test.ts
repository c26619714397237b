import { mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { h, nextTick, withDirectives } from 'vue'
import { vInTurn } from './loadInTurn'

afterEach(() => vi.unstubAllGlobals())

test('loads two visible photos at a time, then a nearby one, then one video after another; a visible photo replaces a distant one', async () => {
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
    ['video', 'img', 'img', 'img', 'img', 'img', 'video'].map((tag, index) =>
      withDirectives(h(tag), [[vInTurn, `/showFile/${index}`]]),
    ),
  )
  const media = list.findAll('video, img').map(({ element }) => element)
  const scroll = (isIntersecting: boolean, ...indexes: number[]) => {
    const changes = indexes.map((index) => ({ target: media[index], isIntersecting }))
    notifyObserver(changes as unknown as IntersectionObserverEntry[], {} as IntersectionObserver)
  }
  const finish = (...indexes: number[]) => {
    for (const index of indexes) media[index]?.dispatchEvent(new Event('load'))
  }
  const getLoading = async () => {
    await nextTick()
    return media.flatMap((element, index) => (element.hasAttribute('src') ? index : []))
  }

  media.forEach((element, index) => {
    const top = index === 5 ? innerHeight : 0
    vi.spyOn(element, 'getBoundingClientRect').mockReturnValue(new DOMRect(0, top, 9, 9))
  })

  expect(await getLoading()).toEqual([])
  scroll(true, 0, 1, 2, 3, 4, 5, 6)
  expect(await getLoading()).toEqual([1, 2])
  scroll(false, 1)
  expect(await getLoading()).toEqual([2, 3])
  finish(2, 3)
  expect(await getLoading()).toEqual([2, 3, 4])
  finish(4)
  expect(await getLoading()).toEqual([2, 3, 4, 5])
  finish(5)
  expect(await getLoading()).toEqual([0, 2, 3, 4, 5])
  media[0]!.dispatchEvent(new Event('suspend'))
  expect(await getLoading()).toEqual([0, 2, 3, 4, 5, 6])
  list.unmount()
  expect(await getLoading()).toEqual([2, 3, 4, 5])
})
