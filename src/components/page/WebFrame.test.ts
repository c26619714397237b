import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import WebFrame from './WebFrame.vue'

test.each(['a tap on the button', 'the return of the network'])(
  'a web page that failed to load opens after %s; the request that checks the server omits the token',
  async (event) => {
    const fetchMock = vi.spyOn(globalThis, 'fetch').mockRejectedValueOnce(new TypeError())
    fetchMock.mockResolvedValue(new Response())
    const page = mount(WebFrame, { props: { url: 'https://pages.example/a?token=t1#/b' } })
    await flushPromises()
    expect(page.find('iframe').exists()).toBe(false)
    if (event === 'a tap on the button') await page.get('.van-button').trigger('click')
    else dispatchEvent(new Event('online'))
    await flushPromises()
    expect(page.get('iframe').attributes('src')).toContain('token=t1')
    expect(fetchMock.mock.calls.map(([url]) => url)).toEqual(
      Array(2).fill('https://pages.example/a'),
    )
  },
)

test.each([
  [`http://${location.hostname}:9/hosted/demo`, true],
  [`http://${location.hostname}:9/base/api/file/7.html`, false],
  ['https://pages.example/a', false],
])('whether the web page %s may open dialogs: %s', async (url, mayOpenDialogs) => {
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response())
  const page = mount(WebFrame, { props: { url } })
  expect(page.get('iframe').attributes('sandbox')?.includes('allow-modals')).toBe(mayOpenDialogs)
})
