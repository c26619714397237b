import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { useUserStore } from '@/store/useUserStore'
import HomePage from './HomePage.vue'

vi.mock('./fetchNextPages', () => ({ fetchNextPages: vi.fn() }))
vi.mock('./useLocationPermission', () => ({ useLocationPermission: () => ({}) }))

const replies: Record<string, unknown> = {
  getByServiceIdAndType: [{ url: '/a.jpg', name: '春耕补贴开始申报' }],
  treeByType: [{ dictCode: '1', label: '村务' }],
  'mh/list': { rows: [{ id: '1', bt: '柑橘丰收' }], total: 1 },
  getNewFunctionImages: { 农村管理系列: [{ name: '村账公开' }], 生产经营系列: null },
}
const expectedTexts = ['春耕补贴开始申报', '村务', '柑橘丰收', '村账公开']

/** Mounts the home tab. Requests to `failedPaths` fail. */
async function mountHome(...failedPaths: string[]) {
  setActivePinia(createPinia())
  vi.spyOn(globalThis, 'fetch').mockImplementation(async (url) => {
    const name = Object.keys(replies).find((path) => (url as string).includes(path)) ?? ''
    const body = { code: 200, msg: '', data: replies[name] }
    return new Response(failedPaths.includes(name) ? '<h1>502</h1>' : JSON.stringify(body))
  })
  const home = mount(HomePage)
  await flushPromises()
  const html = () => home.html().replaceAll(/\s*<wbr>\s*/g, '')
  return { home, arePartsVisible: () => expectedTexts.map((text) => html().includes(text)) }
}

test.each(Object.keys(replies).map((name, index) => [name, index] as const))(
  'if the request to %s fails, the other parts of the page are shown, and a retry loads the missing part',
  async (name, index) => {
    const { home, arePartsVisible } = await mountHome(name)
    expect(arePartsVisible()).toEqual(expectedTexts.map((_, other) => other !== index))

    vi.mocked(fetch).mockImplementation(
      async () => new Response(JSON.stringify({ code: 200, msg: '', data: replies[name] })),
    )
    const retryButton = home.findAll('button').find((button) => button.text().includes('重试'))
    await retryButton?.trigger('click')
    await flushPromises()
    expect(arePartsVisible()).toEqual(expectedTexts.map(() => true))
  },
)

test('if all requests fail, shows a single error message, whose retry button also requests the city', async () => {
  const { home } = await mountHome(...Object.keys(replies))
  useUserStore().setLocation({ lon: 112, lat: 28 })
  const retryButtons = home.findAll('button').filter((button) => button.text().includes('重试'))
  expect(retryButtons).toHaveLength(1)

  const result = { addressComponent: { city: '禾川市' } }
  vi.mocked(fetch).mockImplementation(async () => new Response(JSON.stringify({ result })))
  await retryButtons[0]!.trigger('click')
  await flushPromises()
  expect(home.text()).toContain('禾川市')
})
