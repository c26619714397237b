import { expect, test, vi } from 'vitest'
import { requestLogin, sendSmsCodeForCaptcha } from './accountCalls'
import { loadCaptcha } from './loadCaptcha'

vi.mock('@/app/pageStack', () => ({ navigateTo: vi.fn(), topPage: { value: undefined } }))

const mockResponse = (response: Response | Error) => {
  const server = vi.spyOn(globalThis, 'fetch')
  return response instanceof Error
    ? server.mockRejectedValueOnce(response)
    : server.mockResolvedValueOnce(response)
}

test('sendSmsCodeForCaptcha sends only its own fields, encoded, and no login token', async () => {
  const fetchMock = mockResponse(new Response('{"code":500,"msg":"验证码错误"}'))
  const reply = await sendSmsCodeForCaptcha({ phone: '1&a=b', imageKey: 'k', password: 'Reis-88' })
  expect(reply).toEqual({ code: 500, msg: '验证码错误' })
  const [address, requestInit] = fetchMock.mock.lastCall ?? []
  expect(address).toBe('/base/api/register/sendMsgBrenu?phone=1%26a%3Db&imageCode=&imageKey=k')
  expect(new Headers(requestInit?.headers).has('Authorization')).toBe(false)
})

test.each([
  ['an HTML page', new Response('<h1>Welcome</h1>')],
  ['a network error', new TypeError('offline')],
  ['a success without a token', new Response('{"code":200,"msg":"","data":null}')],
])('requestLogin returns undefined after %s', async (_, response) => {
  mockResponse(response)
  expect(await requestLogin({ phone: '1' })).toBeUndefined()
})

test('loadCaptcha returns the picture and its key, or undefined after an error', async () => {
  mockResponse(new Response(new Uint8Array([137, 80, 255]), { headers: { ImageKey: 'k' } }))
  expect(await loadCaptcha()).toEqual({ picture: 'data:image/png;base64,iVD/', key: 'k' })
  mockResponse(new Response('', { status: 502 }))
  expect(await loadCaptcha()).toBeUndefined()
})
