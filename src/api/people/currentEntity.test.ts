import { createPinia, getActivePinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/device/storage'
import { useUserStore } from '@/store/useUserStore'
import { logIn } from '../client/session'
import { certificationOf, chooseEntity, loadCurrentEntity, setCurrentEntity } from './currentEntity'

const profileMock = vi.hoisted(() => vi.fn())
vi.mock('./profileCalls', () => ({ getProfileSummary: profileMock }))

const profileReply = (businessId: string, shzt: string) => ({
  code: 200,
  data: { businessId, shzt },
})

beforeEach(() => {
  storage.clear()
  setActivePinia(createPinia())
  profileMock.mockReset()
})

test('replaces a chosen entity that no longer exists with the one from the server', async () => {
  chooseEntity('7')
  profileMock
    .mockResolvedValueOnce(profileReply('7', ''))
    .mockResolvedValueOnce(profileReply('9', '1'))
  expect(await loadCurrentEntity()).toMatchObject({ businessId: '9', shzt: '1' })
  expect(useUserStore().jyztId).toBe('9')
  expect(storage.get('jyztSelectedId')).toBeUndefined()
})

test('a tab keeps its own entity after the user has chosen another one in a second tab', async () => {
  chooseEntity('7')
  const firstTab = getActivePinia()!
  setActivePinia(createPinia())
  chooseEntity('8')
  setActivePinia(firstTab)
  profileMock.mockResolvedValueOnce(profileReply('7', '1'))
  await loadCurrentEntity()
  expect(profileMock).toHaveBeenCalledWith({ businessId: '7' })
})

test.each([
  ['the user has chosen another entity', chooseEntity],
  ['an administrator has opened another entity', setCurrentEntity],
])('ignores a profile response that arrives after %s', async (_, changeEntity) => {
  chooseEntity('7')
  let reply = (_answer: unknown) => {}
  profileMock.mockReturnValueOnce(new Promise((resolve) => (reply = resolve)))
  const loading = loadCurrentEntity()
  changeEntity('8')
  reply(profileReply('7', '1'))
  expect(await loading).toBeUndefined()
  expect(useUserStore().jyztId).toBe('8')
})

test('a new nickname and avatar are stored and survive a restart', async () => {
  logIn({ token: 't', nickname: '谷雨', headImg: 'old.png' })
  const newProfile = { nickname: '小满', headImg: 'new.png' }
  profileMock.mockResolvedValueOnce({
    code: 200,
    data: { businessId: '7', shzt: 1, ...newProfile },
  })
  await loadCurrentEntity()
  expect(useUserStore().company_auth_info).toMatchObject(newProfile)
  setActivePinia(createPinia())
  expect(useUserStore().company_auth_info).toMatchObject({ token: 't', ...newProfile })
})

test.each([
  ['0', 'waiting'],
  [0, 'waiting'],
  [1, 'passed'],
  ['2', 'refused'],
  ['3', 'none'],
  ['', 'none'],
  [null, 'none'],
  [undefined, 'none'],
])('converts the status %j to the certification state "%s"', (shzt, certification) => {
  expect(certificationOf({ shzt })).toBe(certification)
})
