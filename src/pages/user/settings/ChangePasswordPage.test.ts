import { shallowMount } from '@vue/test-utils'
import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { isLoginAccepted } from '@/api/people/accountCalls'
import type { Outcome } from '@/app/outcome'
import FormPage from '@/components/form/FormPage.vue'
import ChangePasswordPage from './ChangePasswordPage.vue'

vi.mock('@/api/people/accountCalls', () => ({
  changePassword: async () => ({ code: 500, msg: '短信验证码错误' }),
  getErrorMessage: ({ msg }: { msg: string }) => msg,
  isLoginAccepted: vi.fn(),
}))
vi.mock('@/api/people/encryptPassword', () => ({ encryptPassword: async (form: object) => form }))
vi.mock('@/api/people/loadCaptcha', () => ({ loadCaptcha: async () => ({ key: 'k' }) }))

test.each([
  ['has ended a login that was valid before', [true, false], { code: 200 }],
  ['still accepts the login', [true, true], { refusal: '短信验证码错误' }],
  ['has not accepted the login before either', [false, false], { refusal: '短信验证码错误' }],
])(
  'after a refusal, the password counts as changed only if the server has ended the login: it %s',
  async (_, [before, after], outcome) => {
    setActivePinia(createPinia())
    vi.mocked(isLoginAccepted).mockResolvedValueOnce(before!).mockResolvedValueOnce(after!)
    const form = shallowMount(ChangePasswordPage).getComponent(FormPage)
    expect(await (form.props('save') as () => Promise<Outcome>)()).toMatchObject(outcome)
  },
)
