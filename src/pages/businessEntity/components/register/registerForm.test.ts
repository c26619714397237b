/*
 * Checks how a register form takes its record from a JSON text, sends it through `add` or `put`,
 * and reacts to the reply. Each test starts with fresh mocks that accept everything and a fresh
 * store in which the current entity is 7.
 */
import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { currentToast } from '@/app/messages'
import { useUserStore } from '@/store/user'
import { asDay, useRegisterForm } from './registerForm'

/**
 * `vi.mock` is moved above the imports, so the function that its factory refers to has to be
 * hoisted with it.
 */
const navigateBack = vi.hoisted(() => vi.fn())
vi.mock('@/app/page', () => ({ useNavigation: () => ({ navigateBack }) }))

interface Service {
  id: string
  jyztid: string
  name: string
}

const answer = { code: 200, msg: '', data: null }
const calls = { add: vi.fn(), put: vi.fn() }

beforeEach(() => {
  // The reset also removes the replies set by earlier tests, so the default answers have to be set
  // again after it.
  vi.resetAllMocks()
  calls.add.mockResolvedValue(answer)
  calls.put.mockResolvedValue(answer)
  setActivePinia(createPinia())
  useUserStore().setJyztId('7')
})

const open = (formDatas: object) =>
  useRegisterForm<Service>(JSON.stringify(formDatas), { name: '' }, calls)

test('a new record goes to the current entity, with nothing that only an edit has', async () => {
  const { record, save } = open({ type: 1 })
  record.name = '修枝'
  await save()
  expect(calls.add).toHaveBeenCalledWith({ name: '修枝', jyztid: '7' })
  expect(navigateBack).toHaveBeenCalled()
})

test('an edited record goes back whole; refused, it stays for another try', async () => {
  calls.put.mockResolvedValueOnce({ ...answer, code: 206, msg: '名称重复' })
  // The name holds characters with a special meaning in URLs, and `unshown` has no field in the
  // form; both must come back unchanged. Only `jyztid` changes, from 6 to the current entity 7.
  const row = { id: '1', jyztid: '6', name: '50%&a=b?+#', unshown: 'kept', type: 2 }
  const { save } = open(row)
  await save()
  expect(calls.put).toHaveBeenCalledWith({ ...row, jyztid: '7' })
  expect(currentToast.value?.text).toBe('名称重复,请修改后提交')
  expect(navigateBack).not.toHaveBeenCalled()
})

test.each([
  [undefined, '名称重复,请修改后提交'],
  [true, '服务器繁忙,请修改后提交'],
])('only some forms blame the input for every refusal: %s', async (anyRefusal, told) => {
  // The first save is refused with 206 and the second with 500. Without `anyRefusal` the second
  // refusal adds no toast of this kind, so the text of the first one still stands.
  calls.add.mockResolvedValueOnce({ ...answer, code: 206, msg: '名称重复' })
  calls.add.mockResolvedValueOnce({ ...answer, code: 500, msg: '服务器繁忙' })
  const form = useRegisterForm<Service>(undefined, { name: '' }, { ...calls, anyRefusal })
  await form.save()
  await form.save()
  expect(currentToast.value?.text).toBe(told)
})

// Month 2 of `Date` is March, and these timestamps are midnight in local time.
test.each([
  ['2026-03-01 00:00:00', '2026-03-01'],
  [new Date(2026, 2, 1).getTime(), '2026-03-01'],
  [String(new Date(2026, 2, 1).getTime()), '2026-03-01'],
  [null, ''],
])('a form shows %s as the day "%s"', (time, day) => {
  expect(asDay(time)).toBe(day)
})
