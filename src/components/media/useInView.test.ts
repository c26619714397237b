import { mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { h, nextTick, ref, useTemplateRef } from 'vue'
import { pageKey } from '@/app/pageHooks'
import type { PageContext } from '@/app/pageStack'
import { useInView } from './useInView'

afterEach(() => vi.unstubAllGlobals())

test('an element is in view while it is on the screen and its page is shown, even if it was rendered late', async () => {
  let notifyObserver: IntersectionObserverCallback = () => {}
  const observe = vi.fn()
  const unobserve = vi.fn()
  vi.stubGlobal(
    'IntersectionObserver',
    vi.fn(function (callback: IntersectionObserverCallback) {
      notifyObserver = callback
      return { observe, unobserve }
    }),
  )
  const scroll = (target: Element, ...intersections: boolean[]) =>
    notifyObserver(
      intersections.map(
        (isIntersecting) => ({ target, isIntersecting }) as IntersectionObserverEntry,
      ),
      {} as IntersectionObserver,
    )
  const page = { onShow: new Set<() => void>(), onHide: new Set<() => void>() }
  const isRendered = ref(false)
  const block = mount(
    {
      setup() {
        const inView = useInView(useTemplateRef<Element>('film'))
        return { inView, isRendered }
      },
      render: () => h('div', isRendered.value ? [h('i', { ref: 'film' })] : []),
    },
    { global: { provide: { [pageKey as symbol]: page as unknown as PageContext } } },
  )
  const isInView = () => block.vm.inView
  const run = (hooks: Set<() => void>) => hooks.forEach((hook) => hook())

  run(page.onShow)
  isRendered.value = true
  await nextTick()
  const video = block.get('i').element
  expect(observe).toHaveBeenCalledWith(video)
  expect(isInView()).toBe(false)
  scroll(video, true)
  expect(isInView()).toBe(true)
  run(page.onHide)
  expect(isInView()).toBe(false)
  run(page.onShow)
  expect(isInView()).toBe(true)
  // A busy phone reports several changes at once. Only the last one is current.
  scroll(video, false, true, false)
  expect(isInView()).toBe(false)
  scroll(video, true)
  isRendered.value = false
  await nextTick()
  expect(unobserve).toHaveBeenCalledWith(video)
  expect(isInView()).toBe(false)
})
