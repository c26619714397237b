import { mount } from '@vue/test-utils'
import { afterEach, expect, test, vi } from 'vitest'
import { h, nextTick, ref, useTemplateRef } from 'vue'
import { pageKey } from '@/app/pageHooks'
import type { PageContext } from '@/app/pageStack'
import { useInView } from './useInView'

afterEach(() => vi.unstubAllGlobals())

test('an element is in view while it is on the screen and its page is shown, also if it is rendered late', async () => {
  let notifyObserver: IntersectionObserverCallback = () => {}
  const observe = vi.fn()
  const unobserve = vi.fn()
  vi.stubGlobal(
    'IntersectionObserver',
    vi.fn(function (heard: IntersectionObserverCallback) {
      notifyObserver = heard
      return { observe, unobserve }
    }),
  )
  const scroll = (target: Element, ...into: boolean[]) =>
    notifyObserver(
      into.map((isIntersecting) => ({ target, isIntersecting }) as IntersectionObserverEntry),
      {} as IntersectionObserver,
    )
  const page = { onShow: new Set<() => void>(), onHide: new Set<() => void>() }
  const there = ref(false)
  const block = mount(
    {
      setup() {
        const inView = useInView(useTemplateRef<Element>('film'))
        return { inView, there }
      },
      render: () => h('div', there.value ? [h('i', { ref: 'film' })] : []),
    },
    { global: { provide: { [pageKey as symbol]: page as unknown as PageContext } } },
  )
  const isSeen = () => block.vm.inView
  const run = (hooks: Set<() => void>) => hooks.forEach((hook) => hook())

  run(page.onShow)
  there.value = true
  await nextTick()
  const film = block.get('i').element
  expect(observe).toHaveBeenCalledWith(film)
  expect(isSeen()).toBe(false)
  scroll(film, true)
  expect(isSeen()).toBe(true)
  run(page.onHide)
  expect(isSeen()).toBe(false)
  run(page.onShow)
  expect(isSeen()).toBe(true)
  // A busy phone reports several changes at once; the last one counts.
  scroll(film, false, true, false)
  expect(isSeen()).toBe(false)
  scroll(film, true)
  there.value = false
  await nextTick()
  expect(unobserve).toHaveBeenCalledWith(film)
  expect(isSeen()).toBe(false)
})
