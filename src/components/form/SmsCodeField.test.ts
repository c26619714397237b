import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { loadingText } from '@/app/loadingWhile'
import { currentToast } from '@/app/messages'
import { lastingStorage } from '@/device/storage'
import SmsCodeField from './SmsCodeField.vue'

beforeEach(() => lastingStorage.clear())

const successReply = { code: 200, msg: '', data: null }

async function requestCode(
  sendCode: () => Promise<typeof successReply | undefined>,
  phone = '13800000001',
) {
  const field = mount(SmsCodeField, {
    props: { modelValue: '', countdownKey: 'test', phone, sendCode },
  })
  await field.get('.ask').trigger('click')
  await flushPromises()
  return { button: field.get('.ask'), getToastText: () => currentToast.value?.text }
}

test('a sent code starts the countdown, which blocks the next request', async () => {
  const send = vi.fn(async () => successReply)
  const { button, getToastText } = await requestCode(send)
  expect(getToastText()).toBe('验证码已发送!')
  expect(button.text()).toBe('60秒后重新获取')
  await button.trigger('click')
  expect(getToastText()).toBe('倒计时结束后再发送')
  expect(send).toHaveBeenCalledTimes(1)
})

test.each([
  ['an error reply', async () => ({ ...successReply, code: 500, msg: '发送太频繁' }), '发送太频繁'],
  [
    'a network failure',
    async () => Promise.reject(new TypeError('offline')),
    '网络开小差啦，请重试',
  ],
])(
  '%s shows an error message and lets the user request another code',
  async (_, send, toastText) => {
    const { button, getToastText } = await requestCode(send)
    expect(getToastText()).toBe(toastText)
    expect(button.text()).toBe('获取验证码')
  },
)

test('a pending request blocks only its button, not the whole page', async () => {
  const send = vi.fn(() => new Promise<typeof successReply>(() => undefined))
  const { button } = await requestCode(send)
  expect(button.text()).toBe('正在获取验证码')
  await button.trigger('click')
  expect(send).toHaveBeenCalledTimes(1)
  expect(loadingText.value).toBeUndefined()
})

test('without a phone number, no code is requested', async () => {
  const send = vi.fn(async () => successReply)
  const { getToastText } = await requestCode(send, '')
  expect(getToastText()).toBe('手机号不能为空或格式错误!')
  expect(send).not.toHaveBeenCalled()
})

test.each([
  [30, '30秒后重新获取'],
  // The phone's clock has been set back.
  [3600, '获取验证码'],
])('if the stored countdown ends in %i seconds, the button reads "%s"', (seconds, text) => {
  lastingStorage.set('sms.test', Date.now() + seconds * 1000)
  const props = {
    modelValue: '',
    countdownKey: 'test',
    phone: '1',
    sendCode: async () => successReply,
  }
  expect(mount(SmsCodeField, { props }).get('.ask').text()).toBe(text)
})
