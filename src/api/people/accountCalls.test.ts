import { expect, test, vi } from 'vitest'
import { requestLogin, sendSmsCodeForCaptcha } from './accountCalls'
import { loadCaptcha } from './loadCaptcha'

vi.mock('@/app/pageStack', () => ({ navigateTo: vi.fn(), topPage: { value: undefined } }))

const mockResponse = (answer: Response | Error) => {
  const server = vi.spyOn(globalThis, 'fetch')
  return answer instanceof Error
    ? server.mockRejectedValueOnce(answer)
    : server.mockResolvedValueOnce(answer)
}

test('the SMS code request sends only its own fields, encoded and without the token', async () => {
  const fetchMock = mockResponse(new Response('{"code":500,"msg":"验证码错误"}'))
  const reply = await sendSmsCodeForCaptcha({ phone: '1&a=b', imageKey: 'k', password: 'Reis-88' })
  expect(reply).toEqual({ code: 500, msg: '验证码错误' })
  const [address, requestInit] = fetchMock.mock.lastCall ?? []
  expect(address).toBe('/base/api/register/sendMsgBrenu?phone=1%26a%3Db&imageCode=&imageKey=k')
  expect(new Headers(requestInit?.headers).has('Authorization')).toBe(false)
})

test.each([
  ['a page of some gateway', new Response('<h1>Welcome</h1>')],
  ['no network', new TypeError('offline')],
  ['a login without a token', new Response('{"code":200,"msg":"","data":null}')],
])('requestLogin returns undefined for %s', async (_, answer) => {
  mockResponse(answer)
  expect(await requestLogin({ phone: '1' })).toBeUndefined()
})

test('loadCaptcha returns the picture and its key, or undefined after an error', async () => {
  mockResponse(new Response(new Uint8Array([137, 80, 255]), { headers: { ImageKey: 'k' } }))
  expect(await loadCaptcha()).toEqual({ picture: 'data:image/png;base64,iVD/', key: 'k' })
  mockResponse(new Response('', { status: 502 }))
  expect(await loadCaptcha()).toBeUndefined()
})
