import { mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { slideOffset } from '../media/useCarousel'
import ZSwiper from './ZSwiper.vue'

const video = { src: '/a.mp4', cover: '/a.jpg' }
const photo = { src: '/b.jpg', topTip: '村口' }

let playerCalls: string[]
beforeEach(() => {
  playerCalls = []
  const recordCall = (methodName: string) =>
    function (this: HTMLMediaElement) {
      playerCalls.push(`${methodName} ${this.getAttribute('src')}`)
      return Promise.resolve()
    }
  vi.spyOn(HTMLMediaElement.prototype, 'play').mockImplementation(recordCall('play'))
  vi.spyOn(HTMLMediaElement.prototype, 'pause').mockImplementation(
    recordCall('pause') as () => void,
  )
})

test('without `playsFirst`, no video plays before a slide change; then only the visible one does', async () => {
  const list = [video, photo, { src: '/c.mp4' }]
  const swiper = mount(ZSwiper<{ src: string }>, { props: { list, autoplay: true } })
  expect(playerCalls).toEqual([])
  await swiper.setProps({ current: 2 })
  expect(playerCalls).toEqual(['pause /a.mp4', 'play /c.mp4'])
  expect(swiper.emitted('toSwiperChange')).toEqual([[{ detail: { current: 2 } }]])
  ;(swiper.vm as unknown as { toPlay: () => void }).toPlay()
  expect(playerCalls.at(-1)).toBe('pause /c.mp4')
})

test('with `playsFirst`, a video on the first slide autoplays muted and has a poster', () => {
  const list = [video, { src: '/c.mp4' }]
  const swiper = mount(ZSwiper<{ src: string }>, { props: { list, playsFirst: true } })
  const players = swiper.findAll('video').map(({ element }) => element)
  expect(players.map(({ autoplay, muted }) => [autoplay, muted])).toEqual([
    [true, true],
    [false, false],
  ])
  expect(players[0]!.getAttribute('poster')).toMatch(/\/a\.mp4\?.*snapshot/)
})

test('the URL determines the type of an item, and a tap emits the item', async () => {
  const list = [video, photo, { src: '/d.pdf' }]
  const swiper = mount(ZSwiper<{ src: string }>, { props: { list, imageKey: 'cover' } })
  const slides = swiper.findAll('.slide')
  expect(slides.map((slide) => slide.find('video').exists())).toEqual([true, false, false])
  expect(slides[2]?.get('.content').element.childElementCount).toBe(0)
  await slides[1]?.get('p').trigger('click')
  const events = Object.keys(swiper.emitted()).filter((name) => /^click./.test(name))
  expect(events).toEqual(['clickTop', 'clickSwiper'])
  expect(swiper.emitted('clickSwiper')).toEqual([[photo]])
})

test('a single item has no indicator; the number indicator starts at 1', async () => {
  const swiper = mount(ZSwiper<{ src: string }>, {
    props: { list: [photo], mode: 'number', current: 2 },
  })
  expect(swiper.find('.indicator').exists()).toBe(false)
  await swiper.setProps({ list: Array.from({ length: 5 }, () => photo), current: 1 })
  expect(swiper.get('.indicator').text()).toBe('2/5')
})

test('a circular carousel has slides on both sides; if there are only two, the other one is on the side being swiped into view', () => {
  const getOffsets = (count: number, position: number, shown = 1) =>
    Array.from({ length: count }, (_, index) =>
      slideOffset(index, position, {
        count,
        slidesPerView: shown,
        circular: true,
        vertical: false,
        durationMs: 0,
      }),
    )
  expect(getOffsets(3, 0)).toEqual([0, 1, -1])
  expect(getOffsets(3, 5)).toEqual([1, -1, 0])
  expect(getOffsets(2, 0.25)).toEqual([-0.25, 0.75])
  expect(getOffsets(2, -0.25)).toEqual([0.25, -0.75])
  expect(getOffsets(4, 3, 2)).toEqual([1, 2, -1, 0])
})
