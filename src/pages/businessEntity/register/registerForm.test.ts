import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '@/store/useUserStore'
import { useRegisterForm } from './registerForm'

interface Service {
  id: string
  jyztid: string
  name: string
}

const reply = { code: 200, msg: '', data: null }
const calls = { add: vi.fn(), put: vi.fn() }

beforeEach(() => {
  vi.resetAllMocks()
  calls.add.mockResolvedValue(reply)
  calls.put.mockResolvedValue(reply)
  setActivePinia(createPinia())
})

const open = (formDatas: object) =>
  useRegisterForm<Service>(JSON.stringify(formDatas), { name: '' }, calls)

test('a new record is sent with the entity of a user who logged in after opening the form, but without the `type` passed to it', async () => {
  const { record, save } = open({ type: 1 })
  useUserStore().setJyztId('7')
  record.name = '修枝'
  expect(await save()).toBe(reply)
  expect(calls.add).toHaveBeenCalledWith({ name: '修枝', jyztid: '7' })
})

test('an edited record is sent with all its fields, also its entity’s id, and the server’s error reply is returned', async () => {
  const errorReply = { ...reply, code: 206, msg: '名称重复' }
  calls.put.mockResolvedValueOnce(errorReply)
  const row = { id: '1', jyztid: '6', name: '50%&a=b?+#', unshown: 'kept', type: 2 }
  const { save } = open(row)
  expect(await save()).toBe(errorReply)
  expect(calls.put).toHaveBeenCalledWith(row)
})

test('derived fields are sent without changing the edited record, so that a failed save leaves it as it was', async () => {
  const { record, save } = open({ id: '1', jyztid: '6', name: '其他', type: 2 })
  await save({ name: '修枝' })
  expect(calls.put).toHaveBeenCalledWith(expect.objectContaining({ id: '1', name: '修枝' }))
  expect(record.name).toBe('其他')
})
