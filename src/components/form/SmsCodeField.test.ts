import { flushPromises, mount } from '@vue/test-utils'
import { beforeEach, expect, test, vi } from 'vitest'
import { loadingText } from '@/app/loadingWhile'
import { currentToast } from '@/app/messages'
import { lastingStorage } from '@/device/storage'
import SmsCodeField from './SmsCodeField.vue'

beforeEach(() => lastingStorage.clear())

const ok = { code: 200, msg: '', data: null }

async function requestCode(send: () => Promise<typeof ok | undefined>, phone = '13800000001') {
  const field = mount(SmsCodeField, {
    props: { modelValue: '', countdownKey: 'test', phone, send },
  })
  await field.get('.ask').trigger('click')
  await flushPromises()
  return { link: field.get('.ask'), message: () => currentToast.value?.text }
}

test('a sent code starts the countdown, which blocks the next request', async () => {
  const send = vi.fn(async () => ok)
  const { link, message } = await requestCode(send)
  expect(message()).toBe('验证码已发送!')
  expect(link.text()).toBe('60秒后重新获取')
  await link.trigger('click')
  expect(message()).toBe('倒计时结束后再发送')
  expect(send).toHaveBeenCalledTimes(1)
})

test.each([
  ['a refusal', async () => ({ ...ok, code: 500, msg: '发送太频繁' }), '发送太频繁'],
  ['no answer', async () => Promise.reject(new TypeError('offline')), '网络开小差啦，请重试'],
])('%s shows an error message and lets the user request another code', async (_, send, reason) => {
  const { link, message } = await requestCode(send)
  expect(message()).toBe(reason)
  expect(link.text()).toBe('获取验证码')
})

test('a pending request blocks only its link, not the whole page', async () => {
  const send = vi.fn(() => new Promise<typeof ok>(() => undefined))
  const { link } = await requestCode(send)
  expect(link.text()).toBe('正在获取验证码')
  await link.trigger('click')
  expect(send).toHaveBeenCalledTimes(1)
  expect(loadingText.value).toBeUndefined()
})

test('without a phone number, no code is requested', async () => {
  const send = vi.fn(async () => ok)
  const { message } = await requestCode(send, '')
  expect(message()).toBe('手机号不能为空或格式错误!')
  expect(send).not.toHaveBeenCalled()
})

test.each([
  [30, '30秒后重新获取'],
  [3600, '获取验证码'],
])('a countdown that ends in %i seconds reads "%s"', (seconds, text) => {
  lastingStorage.set('sms.test', Date.now() + seconds * 1000)
  const props = { modelValue: '', countdownKey: 'test', phone: '1', send: async () => ok }
  expect(mount(SmsCodeField, { props }).get('.ask').text()).toBe(text)
})
