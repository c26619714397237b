import { type APIRequestContext, expect, type Page } from '@playwright/test'
import { fill, tap, top } from './screen'

export interface Login {
  token: string
  jyztId: string
}

/** Logs in with only a mobile number. The mock server accepts any, and creates an account for a new one. */
export async function requestLogin(server: APIRequestContext, phone: string) {
  const reply = await server.post('/base/api/phone/login', {
    data: { openid: 'journey', access_token: phone, type: '1', app: 'fenvale' },
  })
  return ((await reply.json()) as { data: Login }).data
}

/** Returns a login as the entries that the app keeps in `localStorage`. */
export const loginEntries = (login: Login) =>
  Object.entries({ COMPANY_AUTH_INFO: login, hasLogin: true, jyztId: login.jyztId }).map(
    ([name, value]) => ({ name: `app.${name}`, value: JSON.stringify(value) }),
  )

/** Opens the app with this user logged in. */
export async function logIn(page: Page, phone: string) {
  const entries = loginEntries(await requestLogin(page.request, phone))
  // Stores the login from a static page, which loads faster than the app.
  await page.goto('/tooOld.html')
  await page.evaluate((storedEntries) => {
    for (const { name, value } of storedEntries) localStorage.setItem(name, value)
  }, entries)
  await page.goto('/')
}

async function consentAndLogIn(page: Page) {
  await top(page).getByRole('checkbox').click()
  await tap(page, '登录')
}

/** Logs in on the login page with the password of a sample account. */
export async function logInWithPassword(page: Page, phone: string) {
  await fill(page, '请输入手机号', phone)
  await fill(page, '请输入密码', '12345678')
  await consentAndLogIn(page)
}

/** Logs in on the login page with an SMS code. */
export async function logInWithCode(page: Page, phone: string) {
  await tap(page, '短信验证码登录')
  await fill(page, '请输入手机号', phone)
  await expect(page.getByAltText('图形验证码')).toBeVisible()
  await fill(page, '请输入图形验证码', '123456')
  await fill(page, '动态密码', '123456')
  await consentAndLogIn(page)
}
