import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import type { ProfileSummary } from '@/api/people/profileCalls'
import { currentToast, networkErrorText } from '@/app/messages'
import { navigateTo } from '@/app/pageStack'
import { useUserStore } from '@/store/useUserStore'
import CertificationCell from './CertificationCell.vue'
import { underReviewText } from './certificationLabels'

const ask = vi.hoisted(() => vi.fn())
vi.mock('@/api/people/profileCalls', () => ({ getProfileSummary: ask }))
vi.mock('@/app/pageStack', () => ({ navigateTo: vi.fn(), topPage: {} }))

beforeEach(() => {
  setActivePinia(createPinia())
  useUserStore().hasLogin = true
  currentToast.value = undefined
  vi.clearAllMocks()
})

const certificationRoute = '/pages/biddingSystem/home/authentication/subject'
const answer = (shzt: unknown) => ({ code: 200, data: { businessId: '7', shzt } })

type Case = [string, string | undefined, object | undefined, string | undefined, string?]

test.each<Case>([
  [
    'nobody knows yet, and is certified',
    undefined,
    answer(1),
    '/pages/businessEntity/my/businessEntityInfo',
  ],
  ['nobody knows yet, and is under review', undefined, answer(0), undefined, underReviewText],
  ['nobody learns', undefined, undefined, undefined, networkErrorText],
  ['the server refuses to speak', undefined, { code: 500, msg: '系统维护中' }, undefined],
  ['was refused', '2', undefined, certificationRoute],
  ['has handed in nothing', '', undefined, certificationRoute],
])('a tap opens the right page or shows a toast: %s', async (_, shzt, reply, route, said) => {
  ask.mockResolvedValue(reply)
  const profile = shzt === undefined ? undefined : ({ shzt } as ProfileSummary)
  const cell = mount(CertificationCell, { props: { profile } })
  await cell.get('.van-cell').trigger('click')
  await flushPromises()
  expect([vi.mocked(navigateTo).mock.calls[0]?.[0], currentToast.value?.text]).toEqual([
    route,
    said,
  ])
})
