import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { logIn, logOut } from '@/api/client/session'
import { getUserLabels } from '@/api/people/accountCalls'
import { getProfileSummary, type ProfileSummary } from '@/api/people/profileCalls'
import { pageKey } from '@/app/pageHooks'
import type { PageContext } from '@/app/pageStack'
import { storage } from '@/device/storage'
import { useUserStore } from '@/store/useUserStore'
import { getLabelTexts, useAccount } from './useAccount'

vi.mock('@/api/people/profileCalls')
vi.mock('@/api/people/accountCalls')

const reply = (data: Partial<ProfileSummary>) => ({
  code: 200,
  msg: '',
  data: data as ProfileSummary,
})

function mountAccount() {
  const page = { onShow: new Set<() => unknown>() } as PageContext
  let account!: ReturnType<typeof useAccount>
  const component = {
    setup() {
      account = useAccount()
      return () => null
    },
  }
  mount(component, { global: { provide: { [pageKey as symbol]: page } } })
  page.onShow.forEach((hook) => hook())
  return account
}

beforeEach(() => {
  setActivePinia(createPinia())
  storage.clear()
  logIn({ token: 't1', userId: 'u1', jyztId: 'old', jyztShzt: '0' })
  vi.mocked(getUserLabels).mockRejectedValue(new Error('no network'))
})

test("the business entity in the user's profile becomes the current entity", async () => {
  vi.mocked(getProfileSummary).mockResolvedValue(reply({ businessId: 'e1', shzt: '1' }))
  const { profile } = mountAccount()
  await flushPromises()
  expect(profile.value?.shzt).toBe('1')
  expect(useUserStore().jyztId).toBe('e1')
  expect(storage.get('jyztId')).toBe('e1')
  expect(storage.get('COMPANY_AUTH_INFO')).toMatchObject({ token: 't1', jyztShzt: '1' })
})

test('a profile without a business entity clears the current entity, also in the storage', async () => {
  vi.mocked(getProfileSummary).mockResolvedValue(reply({ businessId: '', shzt: '' }))
  mountAccount()
  await flushPromises()
  expect(useUserStore().jyztId).toBe('')
  expect(storage.get('jyztId')).toBe('')
  expect(storage.get('COMPANY_AUTH_INFO')).toMatchObject({ jyztShzt: '' })
})

test('ignores a profile that arrives after the logout', async () => {
  let respond: (data: ReturnType<typeof reply>) => void = () => undefined
  vi.mocked(getProfileSummary).mockReturnValue(new Promise((resolve) => (respond = resolve)))
  const { profile } = mountAccount()
  logOut()
  respond(reply({ businessId: 'e1', shzt: '1' }))
  await flushPromises()
  expect(profile.value).toBeUndefined()
  expect(useUserStore().jyztId).toBe('')
  expect(storage.get('COMPANY_AUTH_INFO')).toBeUndefined()
  expect(storage.get('jyztId')).toBeUndefined()
})

test("removes the previous user's profile when another user logs in", async () => {
  vi.mocked(getProfileSummary).mockResolvedValue(reply({ nickname: '谷雨' }))
  const { profile } = mountAccount()
  await flushPromises()
  expect(profile.value?.nickname).toBe('谷雨')
  logOut()
  logIn({ token: 't2', userId: 'u2' })
  await flushPromises()
  expect(profile.value).toBeUndefined()
})

test.each([
  [
    ['种粮大户,农机手', '农户', '种植户'],
    ['种粮大户', '农机手', '农户/种植户'],
  ],
  [['种粮大户', '农户', ''], ['种粮大户']],
  [['', '', ''], []],
])('shows the stored labels %j as %j', ([translatedLabel, first, second], texts) => {
  const labels = {
    translatedLabel,
    classifyFirstLevelLabel: first,
    classifySecondLevelLabel: second,
  }
  expect(getLabelTexts(labels)).toEqual(texts)
})
