import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { storage } from '@/device/storage'
import { useUserStore } from '@/store/user'
import { chooseEntity, loadCurrentEntity } from './currentEntity'

const ask = vi.hoisted(() => vi.fn())
vi.mock('./base', () => ({ getNicknameAndPhoneAndImg: ask }))

const answer = (businessId: string, shzt: string) => ({ code: 200, data: { businessId, shzt } })

beforeEach(() => {
  storage.clear()
  setActivePinia(createPinia())
  ask.mockReset()
})

test('a chosen entity that is gone gives way to the one that the server names', async () => {
  chooseEntity('7')
  ask.mockResolvedValueOnce(answer('7', '')).mockResolvedValueOnce(answer('9', '1'))
  expect(await loadCurrentEntity()).toMatchObject({ businessId: '9', shzt: '1' })
  expect(useUserStore().jyztId).toBe('9')
  expect(storage.get('jyztSelectedId')).toBeUndefined()
})

test('an answer that comes after another choice changes nothing', async () => {
  chooseEntity('7')
  let reply = (_answer: unknown) => {}
  ask.mockReturnValueOnce(new Promise((resolve) => (reply = resolve)))
  const loading = loadCurrentEntity()
  chooseEntity('8')
  reply(answer('7', '1'))
  expect(await loading).toBeUndefined()
  expect(useUserStore().jyztId).toBe('8')
})
