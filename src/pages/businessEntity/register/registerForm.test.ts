import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { useUserStore } from '@/store/useUserStore'
import { useRegisterForm } from './registerForm'

interface Service {
  id: string
  jyztid: string
  name: string
}

const answer = { code: 200, msg: '', data: null }
const calls = { add: vi.fn(), put: vi.fn() }

beforeEach(() => {
  vi.resetAllMocks()
  calls.add.mockResolvedValue(answer)
  calls.put.mockResolvedValue(answer)
  setActivePinia(createPinia())
  useUserStore().setJyztId('7')
})

const open = (formDatas: object) =>
  useRegisterForm<Service>(JSON.stringify(formDatas), { name: '' }, calls)

test('a new record is sent with the current entity and without edit-only fields', async () => {
  const { record, save } = open({ type: 1 })
  record.name = '修枝'
  expect(await save()).toBe(answer)
  expect(calls.add).toHaveBeenCalledWith({ name: '修枝', jyztid: '7' })
})

test('an edited record is sent with all its fields, and a refusal is returned', async () => {
  const refusal = { ...answer, code: 206, msg: '名称重复' }
  calls.put.mockResolvedValueOnce(refusal)
  const row = { id: '1', jyztid: '6', name: '50%&a=b?+#', unshown: 'kept', type: 2 }
  const { save } = open(row)
  expect(await save()).toBe(refusal)
  expect(calls.put).toHaveBeenCalledWith({ ...row, jyztid: '7' })
})
