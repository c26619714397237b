import type { APIRequestContext, Page } from '@playwright/test'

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
