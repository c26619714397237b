import { type APIRequestContext, expect, type Page } from '@playwright/test'
import { fill, tap, top } from './screen'

export interface Login {
  token: string
  jyztId: string
}

/** The stand-in carrier vouches for any phone, and a new one gets an account. */
export async function loginOf(server: APIRequestContext, phone: string) {
  const reply = await server.post('/base/api/phone/login', {
    data: { openid: 'journey', access_token: phone, type: '1', app: 'fenvale' },
  })
  return ((await reply.json()) as { data: Login }).data
}

/** What the app keeps of a login in the browser's storage. */
export const storedLogin = (login: Login) =>
  Object.entries({ COMPANY_AUTH_INFO: login, hasLogin: true, jyztId: login.jyztId }).map(
    ([name, value]) => ({ name: `app.${name}`, value: JSON.stringify(value) }),
  )

/** Opens the app as its user. */
export async function logIn(page: Page, phone: string) {
  const entries = storedLogin(await loginOf(page.request, phone))
  // The app starts slower than this page, and has no login yet.
  await page.goto('/tooOld.html')
  await page.evaluate((stored) => {
    for (const { name, value } of stored) localStorage.setItem(name, value)
  }, entries)
  await page.goto('/')
}

async function consentAndEnter(page: Page) {
  await top(page).getByRole('checkbox').click()
  await tap(page, '登录')
}

/** On the login page, with a sample account's password. */
export async function enterPassword(page: Page, phone: string) {
  await fill(page, '请输入手机号', phone)
  await fill(page, '请输入密码', '12345678')
  await consentAndEnter(page)
}

/** On the login page, with a code that the phone was sent. */
export async function enterCode(page: Page, phone: string) {
  await tap(page, '短信验证码登录')
  await fill(page, '请输入手机号', phone)
  await expect(page.getByAltText('图形验证码')).toBeVisible()
  await fill(page, '请输入图形验证码', '123456')
  await fill(page, '动态密码', '123456')
  await consentAndEnter(page)
}
