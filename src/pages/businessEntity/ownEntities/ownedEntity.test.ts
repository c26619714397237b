import { flushPromises, mount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { emit } from '@/app/events'
import { storage } from '@/device/storage'
import { useUserStore } from '@/store/useUserStore'
import { getDisabledReason, type OwnedEntity, useOwnedEntity } from './ownedEntity'

const getOwnerSummary = vi.hoisted(() => vi.fn())
const getProfileSummary = vi.hoisted(() => vi.fn())
vi.mock('@/api/people/businessEntityCalls', () => ({ getOwnerSummary }))
vi.mock('@/api/people/profileCalls', () => ({ getProfileSummary }))

beforeEach(() => {
  storage.clear()
  setActivePinia(createPinia())
  getProfileSummary.mockResolvedValue({ code: 200, data: { businessId: '7', shzt: '1' } })
  getOwnerSummary.mockImplementation(({ businessId }: { businessId: string }) =>
    Promise.resolve({ code: 200, data: { businessName: `n${businessId}`, shzt: '1' } }),
  )
})

function mountEntity(openedId = '') {
  let entity!: ReturnType<typeof useOwnedEntity>
  const page = mount({ setup: () => ((entity = useOwnedEntity(() => openedId)), () => null) })
  return { ...entity, leave: () => page.unmount() }
}

async function loadEntity(openedId = '') {
  const entity = mountEntity(openedId)
  await vi.waitFor(() => expect(entity.record.value).toBeDefined())
  return entity.record
}

test('shows the entity that the user has switched to', async () => {
  const card = await loadEntity()
  getProfileSummary.mockResolvedValue({ code: 200, data: { businessId: '8', shzt: '1' } })
  emit('selectRefresh', '8')
  await vi.waitFor(() => expect(card.value?.businessName).toBe('n8'))
  expect(storage.get('jyztId')).toBe('8')
})

test('hides the old entity if loading the new one fails', async () => {
  const card = await loadEntity()
  getOwnerSummary.mockRejectedValueOnce(new Error('offline'))
  emit('selectRefresh', '8')
  await flushPromises()
  expect(card.value).toBeUndefined()
})

test('the entity that an administrator opened last becomes the current one, but is not stored', async () => {
  const sendReplies: (() => void)[] = []
  getOwnerSummary.mockImplementation(
    ({ businessId }: { businessId: string }) =>
      new Promise((resolve) => {
        sendReplies.push(() => resolve({ code: 200, data: { businessName: businessId, shzt: 1 } }))
      }),
  )
  const leftEntity = mountEntity('X')
  leftEntity.leave()
  const visibleEntity = mountEntity('Y')
  sendReplies[1]!()
  await flushPromises()
  sendReplies[0]!()
  await flushPromises()
  expect(visibleEntity.record.value?.businessName).toBe('Y')
  expect(useUserStore().jyztId).toBe('Y')
  expect(storage.get('jyztId')).toBeUndefined()
})

test("after closing an opened entity, the administrator's own one is current again", async () => {
  const user = useUserStore()
  user.SET_HAS_LOGIN(true)
  user.SET_COMPANY_AUTH_INFO({ jyztId: '7' })
  const openedEntity = mountEntity('X')
  await vi.waitFor(() => expect(user.jyztId).toBe('X'))
  openedEntity.leave()
  expect(user.jyztId).toBe('7')
})

test.each<[OwnedEntity, string | undefined]>([
  [{ id: '7', shzt: '1' }, undefined],
  [{ id: '', shzt: '1' }, '账号正在审核中，审核通过后开放功能权限'],
  [{ id: '7', shzt: '0' }, '账号正在审核中，审核通过后开放功能权限'],
  [{ id: '7', shzt: '2' }, '审核未通过,请核实资料重新提交'],
])('for the entity %j, `getDisabledReason` returns %j', (entity, reason) => {
  expect(getDisabledReason(entity)).toBe(reason)
})
