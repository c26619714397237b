import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { logIn } from '@/api/client/session'
import { pageKey } from '@/app/pageHooks'
import * as facility from '@/device/facility'
import { permissions } from '@/device/permissions'
import PlatformFunctionPage from './PlatformFunctionPage.vue'

vi.mock('@/device/facility', { spy: true })

const link = 'http://localhost:3000/hosted/demo'
const open = (isIntercept: string, url = link, linked = false) =>
  mount(PlatformFunctionPage, {
    props: { url, isIntercept },
    global: { provide: { [pageKey as symbol]: { linked, onShow: new Set(), onBack: [] } } },
  })

beforeEach(() => {
  setActivePinia(createPinia())
  logIn({ token: 't1' })
  vi.mocked(facility.platform).mockReturnValue('android')
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response())
})

test.each([
  ['1', link, false, `${link}?token=t1&type=app&CAMERA=denied&STORAGE=granted`],
  // No token after an external link: the page could forward it to a target in its URL.
  ['1', link, true, link],
  ['0', link, false, link],
  ['1', 'https://elsewhere.example/', false, 'https://elsewhere.example/'],
])(
  'with isIntercept %s, %s (from an external link: %s) opens as %s',
  async (flag, url, linked, address) => {
    facility.fake(permissions, { isGranted: async (permission) => permission === 'album' })
    const page = open(flag, url, linked)
    await flushPromises()
    expect(page.get('iframe').attributes('src')).toBe(address)
  },
)

test('opens the web page only once the permissions are known, and allows a retry after an error', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  const isGranted = vi.fn().mockRejectedValueOnce(new Error('no answer')).mockResolvedValue(true)
  facility.fake(permissions, { isGranted })
  const page = open('1')
  await flushPromises()
  expect(page.find('iframe').exists()).toBe(false)
  await page.get('.van-button').trigger('click')
  await flushPromises()
  expect(page.get('iframe').attributes('src')).toContain('CAMERA=granted')
})
