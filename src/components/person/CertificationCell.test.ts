import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import type { ProfileSummary } from '@/api/people/profileCalls'
import { currentToast, networkErrorText } from '@/app/messages'
import { navigateTo } from '@/app/pageStack'
import { storage } from '@/device/storage'
import { useUserStore } from '@/store/useUserStore'
import CertificationCell from './CertificationCell.vue'
import { underReviewText } from './certificationLabels'

const getProfileSummary = vi.hoisted(() => vi.fn())
vi.mock('@/api/people/profileCalls', () => ({ getProfileSummary }))
vi.mock('@/app/pageStack', () => ({ navigateTo: vi.fn(), topPage: {} }))

beforeEach(() => {
  setActivePinia(createPinia())
  useUserStore().hasLogin = true
  currentToast.value = undefined
  vi.clearAllMocks()
})

const certificationRoute = '/pages/biddingSystem/home/authentication/subject'
const createReply = (shzt: unknown) => ({ code: 200, data: { businessId: '7', shzt } })

type Case = [string, string | undefined, object | undefined, string | undefined, string?]

test.each<Case>([
  [
    'opens the entity if the profile loads after the tap and is certified',
    undefined,
    createReply(1),
    '/pages/businessEntity/my/businessEntityInfo',
  ],
  [
    'shows a toast if the profile loads after the tap and is under review',
    undefined,
    createReply(0),
    undefined,
    underReviewText,
  ],
  [
    'shows a toast if the profile can’t be loaded',
    undefined,
    undefined,
    undefined,
    networkErrorText,
  ],
  [
    'opens nothing if the server returns an error',
    undefined,
    { code: 500, msg: '系统维护中' },
    undefined,
  ],
  ['opens the certification if the last one was rejected', '2', undefined, certificationRoute],
  ['opens the certification if none was submitted', '', undefined, certificationRoute],
])('a tap %s', async (_, shzt, reply, route, toastText) => {
  getProfileSummary.mockResolvedValue(reply)
  const profile = shzt === undefined ? undefined : ({ shzt } as ProfileSummary)
  const cell = mount(CertificationCell, { props: { profile } })
  await cell.get('.van-cell').trigger('click')
  await flushPromises()
  expect([vi.mocked(navigateTo).mock.calls[0]?.[0], currentToast.value?.text]).toEqual([
    route,
    toastText,
  ])
})

test('a new certification replaces the return route of an abandoned one', async () => {
  const tap = async (returnRoute?: '/pages/labourSupplyAndDemand/home/index') => {
    const props = { profile: { shzt: '2' } as ProfileSummary, returnRoute }
    await mount(CertificationCell, { props }).get('.van-cell').trigger('click')
    await flushPromises()
    return storage.get('renzhengUrlFrom')
  }
  expect(await tap('/pages/labourSupplyAndDemand/home/index')).toMatch('labour')
  expect(await tap()).toBe('/pages/homePage/index/index')
})
