import { createPinia, setActivePinia } from 'pinia'
import { beforeEach, expect, test, vi } from 'vitest'
import { requestLogin } from '@/api/people/accountCalls'
import { currentToast } from '@/app/messages'
import { carrierLogin, otherLoginMethodChosenCode } from '@/device/carrierLogin'
import { fake } from '@/device/facility'
import { useUserStore } from '@/store/useUserStore'
import { offerOneTapLogin } from './offerOneTapLogin'

vi.mock('@/api/people/accountCalls', () => ({ requestLogin: vi.fn() }))

const authorization = { openid: 'o', access_token: 't' }
const failure = (code: number) => ({ code, errMsg: '', metadata: { resultDesc: '未插卡' } })
const close = vi.fn()
const login = vi.fn()
const onLogin = vi.fn()

beforeEach(() => {
  vi.useFakeTimers()
  vi.resetAllMocks()
  setActivePinia(createPinia())
  currentToast.value = undefined
  fake(carrierLogin, { preLogin: async () => true, login, close })
})

async function runOneTapLogin() {
  const done = offerOneTapLogin(() => true, onLogin)
  await vi.advanceTimersByTimeAsync(400)
  const toastText = currentToast.value?.text
  await vi.runAllTimersAsync()
  await done
  return toastText
}

test.each([
  [
    'the user chooses another login method',
    failure(otherLoginMethodChosenCode),
    undefined,
    undefined,
  ],
  ['the carrier reports an error', failure(1), undefined, '未插卡'],
  [
    'the server refuses the login',
    authorization,
    { code: 500, msg: '账号已停用', data: undefined },
    '账号已停用',
  ],
  [
    'the server refuses the login without a reason',
    authorization,
    { code: 0, msg: '', data: undefined },
    '一键登录失败',
  ],
])('closes the one-tap login if %s', async (_, result, reply, toastText) => {
  login.mockResolvedValue(result)
  vi.mocked(requestLogin).mockResolvedValue(reply as never)
  expect(await runOneTapLogin()).toBe(toastText)
  expect(close).toHaveBeenCalledOnce()
  expect(onLogin).not.toHaveBeenCalled()
  expect(useUserStore().hasLogin).toBe(false)
})

test('offers the one-tap login again if the server does not respond', async () => {
  login.mockResolvedValue(authorization)
  vi.mocked(requestLogin)
    .mockResolvedValueOnce(undefined)
    .mockResolvedValueOnce({ code: 200, msg: '', data: { token: 'new' } })
  expect(await runOneTapLogin()).toBe('登录成功')
  expect(login).toHaveBeenCalledTimes(2)
  expect(onLogin).toHaveBeenCalledOnce()
  expect(useUserStore().company_auth_info.token).toBe('new')
})
