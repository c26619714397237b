/*
 * Mounts the page that shows a platform function in an iframe and reads the URL that the iframe
 * gets. The login goes along only if `isIntercept` is "1", the URL is one of the platform's, and
 * no external link opened the page. The device is always Android here, so the permission states
 * have to be read before the iframe can appear.
 */
import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { logIn } from '@/api/client/session'
import { pageKey } from '@/app/pageHooks'
import * as facility from '@/device/facility'
import { permissions } from '@/device/permissions'
import PlatformFunctionPage from './PlatformFunctionPage.vue'

// Keeps the real functions but lets `platform` be overridden for each test.
vi.mock('@/device/facility', { spy: true })

const functionUrl = 'http://localhost:3000/hosted/demo'
const open = (isIntercept: string, url = functionUrl, linked = false) =>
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
  ['1', functionUrl, false, `${functionUrl}?token=t1&type=app&CAMERA=denied&STORAGE=granted`],
  // No token after an external link: the web page could forward it to another site that the link names.
  ['1', functionUrl, true, functionUrl],
  ['0', functionUrl, false, functionUrl],
  ['1', 'https://elsewhere.example/', false, 'https://elsewhere.example/'],
])(
  'with isIntercept %s, the URL %s (opened by an external link: %s) loads as %s',
  async (isIntercept, url, linked, expectedUrl) => {
    // Only "album" is granted, which gives CAMERA=denied and STORAGE=granted in the first row.
    facility.fake(permissions, { isGranted: async (permission) => permission === 'album' })
    const page = open(isIntercept, url, linked)
    await flushPromises()
    expect(page.get('iframe').attributes('src')).toBe(expectedUrl)
  },
)

test('on Android, sends the login only after reading the permissions, and offers a retry if that fails', async () => {
  vi.spyOn(console, 'error').mockReturnValue()
  // The first question fails and all later ones succeed, so the retry must ask again.
  const isGranted = vi.fn().mockRejectedValueOnce(new Error('no answer')).mockResolvedValue(true)
  facility.fake(permissions, { isGranted })
  const page = open('1')
  await flushPromises()
  expect(page.find('iframe').exists()).toBe(false)
  await page.get('.van-button').trigger('click')
  await flushPromises()
  expect(page.get('iframe').attributes('src')).toContain('CAMERA=granted')
})
