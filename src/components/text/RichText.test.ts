/*
 * Mounts `RichText` with small pieces of HTML and checks the result in the DOM: line breaks,
 * pictures that stand for videos, and players that pause when the page is hidden. The content
 * appears asynchronously, so each test flushes promises before it looks.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import { pageKey } from '@/app/pageHooks'
import RichText from './RichText.vue'

// The sanitizer needs DOM functions that the test environment doesn't have.
vi.mock('./cleanHtml', () => ({
  cleanHtml: (html: string) => document.createRange().createContextualFragment(html),
}))

// A newline in plain text becomes a `<br>`. In HTML, a break between two lines stays but loses its
// style, while one that is alone in its paragraph is removed.
test.each([
  ['第一行\n第二行', '第一行<br>第二行'],
  ['<p>第一行<br style="color: red"/>第二行</p><p><br/></p>', '<p>第一行<br>第二行</p><p></p>'],
])('keeps the line breaks in %j', async (html, shownHtml) => {
  const text = mount(RichText, { props: { html } })
  await flushPromises()
  expect(text.get('article').element.innerHTML).toBe(shownHtml)
})

// The second address has no file extension, so the extension alone can't decide what counts as a
// video.
test.each(['/showFile/a.mp4', 'http://a.example/film?id=1'])(
  'a picture whose `alt` is %s plays this video, and isn’t shown in the photo viewer',
  async (videoUrl) => {
    const html = `<p><img src="/cover.png" alt="${videoUrl}"><img src="/photo.png" alt="田"></p>`
    const text = mount(RichText, { props: { html } })
    await flushPromises()
    const [cover, photo] = text.findAll('article img')
    await cover?.trigger('click')
    expect(text.get('video').attributes('src')).toBe(videoUrl)

    await photo?.trigger('click')
    const preview = text.getComponent({ name: 'van-image-preview' })
    // Of the two pictures only the photo is in the viewer; the cover is left out.
    expect(preview.props('images')).toHaveLength(1)
  },
)

test('videos and sounds pause when another page covers the text', async () => {
  const page = { onShow: new Set(), onHide: new Set<() => void>(), onBack: [] }
  const text = mount(RichText, {
    props: { html: '<video src="/a.mp4"></video><audio src="/b.mp3"></audio>' },
    global: { provide: { [pageKey as symbol]: page } },
  })
  await flushPromises()
  const players = text.findAll<HTMLMediaElement>('video, audio').map(({ element }) => element)
  // Players start out paused, so without this step the final check would pass even if nothing
  // paused them.
  await Promise.all(players.map((player) => player.play()))
  for (const hide of page.onHide) hide()
  expect(players.map(({ paused }) => paused)).toEqual([true, true])
})
