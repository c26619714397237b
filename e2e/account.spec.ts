import { logInWithCode } from './login'
import { expectText, fill, tap, tapInDialog, top } from './screen'
import { expect, type Page, test } from './world'

const code = '123456'
const password = 'harvest88'

const welcomeHeading = (page: Page) => top(page).getByRole('heading', { name: '欢迎登录' })

test('a new user registers, and returns to the previous page after the login', async ({ page }) => {
  const phone = '13955667788'
  await page.goto('/#/pages/homePage/index/index')
  await page.evaluate(() => (location.hash = '#/pages/villageInfo/home/villageMain'))
  await expect(page).toHaveURL(/villageMain/)
  await page.evaluate(() => (location.hash = '#/pages/login/login'))

  await tap(page, '去注册？')
  await fill(page, '请输入手机号', phone)
  await fill(page, '请输入图形验证码', code)
  await tap(page, '获取动态验证码')
  await expectText(page, /^\(\d+s\)已发送$/)
  await fill(page, '请输入验证码', code)
  await fill(page, '请设置8-12位登录密码', password)
  await tap(page, '注册')
  await tap(page, '同意')
  await tap(page, '注册')
  await expect(welcomeHeading(page)).toBeVisible()

  await fill(page, '请输入手机号', phone)
  await fill(page, '请输入密码', password)
  // The button ignores taps within two seconds of the last one.
  await page.clock.fastForward(2000)
  await tap(page, '登录')
  await expect(page).toHaveURL(/villageMain/)
  await expect(page.getByRole('heading', { name: '欢迎登录' })).toHaveCount(0)

  await page.evaluate(() => (location.hash = '#/pages/login/login'))
  await logInWithCode(page, phone)
  await expect(page).toHaveURL(/villageMain/)
})

test('a user resets a forgotten password, changes it and deletes the account', async ({ page }) => {
  const phone = '13955667788'
  const carrierLogin = { openid: 'journey', access_token: phone, type: '1', app: 'fenvale' }
  await page.request.post('/base/api/phone/login', { data: carrierLogin })

  await page.goto('/#/pages/login/login')
  await tap(page, '忘记密码')
  await fill(page, '请输入手机号', phone)
  await fill(page, '请输入图形验证码', code)
  await fill(page, '请输入验证码', code)
  await fill(page, '请设置8-12位登录密码', password)
  await tap(page, '修改密码')
  await expect(welcomeHeading(page)).toBeVisible()

  const logIn = async (currentPassword: string) => {
    await fill(page, '请输入手机号', phone)
    await fill(page, '请输入密码', currentPassword)
    await page.getByRole('checkbox').click()
    // The button ignores taps within two seconds of the last one.
    await page.clock.fastForward(2000)
    await page.getByPlaceholder('请输入密码').press('Enter')
    await expect(page).toHaveURL(/homePage\/index\/index$/)
    await page.evaluate(() => (location.hash = '#/pages/user/setting/setting'))
  }
  await logIn(password)

  await top(page).getByText('修改密码').click()
  await fill(page, '请输入新密码', `${password}+`)
  await fill(page, '请再次输入新密码', `${password}+`)
  await fill(page, '请输入短信验证码', code)
  await tap(page, '确认')
  await expectText(page, '修改密码成功，您需重新登录')
  await tapInDialog(page, '确认')
  await logIn(`${password}+`)

  await top(page).getByText('注销账号').click()
  await fill(page, '请输入短信验证码', code)
  await tap(page, '确认')
  await tap(page, '确认注销')
  await expect(page).toHaveURL(/homePage\/index\/index$/)
  const registrationResponse = await page.request.get(`/base/api/isRegister?phone=${phone}`)
  expect(await registrationResponse.json()).toMatchObject({ code: 500 })
})
