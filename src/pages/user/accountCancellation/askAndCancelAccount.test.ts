import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { deleteAccount, findAccount } from '@/api/people/accountCalls'
import { currentToast, dialogs } from '@/app/messages'
import { useUserStore } from '@/store/useUserStore'
import { askAndCancelAccount } from './askAndCancelAccount'

vi.mock('@/api/people/accountCalls')
vi.mock('@/app/pageStack')

test.each([
  ['no longer exists', '13900000001', 500, true],
  ['still exists', '13900000001', 200, false],
  ['is unknown, because its number is masked', '139****0001', 500, false],
])(
  'if the server no longer accepts the login, a cancelled account is reported only if it is gone: it %s',
  async (_, cellphone, code, isCancelled) => {
    vi.useFakeTimers()
    setActivePinia(createPinia())
    useUserStore().SET_COMPANY_AUTH_INFO({ token: 'token', cellphone })
    currentToast.value = undefined
    vi.mocked(deleteAccount).mockResolvedValue({ code: 401, msg: '用户未登录', data: null })
    vi.mocked(findAccount).mockResolvedValue({ code, msg: '', data: null })
    void askAndCancelAccount({ title: '注销账号' })
    await dialogs.at(-1)!.answer(true)
    const successToast = expect.objectContaining({ text: '注销成功' }) as unknown
    expect(currentToast.value).toEqual(isCancelled ? successToast : undefined)
    dialogs.splice(0)
    vi.useRealTimers()
  },
)
