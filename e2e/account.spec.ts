import { expect, type Page, test } from '@playwright/test'

const code = '123456'
const password = 'harvest88'

const type = (page: Page, placeholder: string, text: string) =>
  page.getByPlaceholder(placeholder).fill(text)
const tap = (page: Page, name: string) => page.getByRole('button', { name, exact: true }).click()

test('a new user registers, logs in, and is led back to the page that asked', async ({ page }) => {
  const phone = `139${String(Date.now()).slice(-8)}`
  await page.goto('/#/pages/homePage/index/index')
  await page.evaluate(() => (location.hash = '#/pages/villageInfo/home/villageMain'))
  await expect(page).toHaveURL(/villageMain/)
  await page.evaluate(() => (location.hash = '#/pages/login/login'))

  await tap(page, '去注册？')
  await type(page, '请输入手机号', phone)
  await type(page, '请输入图形验证码', code)
  await tap(page, '获取动态验证码')
  await expect(page.getByText(/^\(\d+s\)已发送$/)).toBeVisible()
  await type(page, '请输入验证码', code)
  await type(page, '请设置8-12位登录密码', password)
  await tap(page, '注册')
  await tap(page, '同意')
  await tap(page, '注册')
  await expect(page.getByText('注册成功')).toBeVisible()

  await type(page, '请输入手机号', phone)
  await type(page, '请输入密码', password)
  // The button takes one tap in two seconds.
  await page.waitForTimeout(2000)
  await tap(page, '登录')
  await expect(page.getByText('登录成功')).toBeVisible()
  await expect(page).toHaveURL(/villageMain/)
  await expect(page.getByRole('heading', { name: '欢迎登录' })).toHaveCount(0)

  await page.evaluate(() => (location.hash = '#/pages/login/login'))
  await tap(page, '短信验证码登录')
  await type(page, '请输入手机号', phone)
  await type(page, '请输入图形验证码', code)
  await type(page, '动态密码', code)
  await page.getByRole('checkbox').click()
  await tap(page, '登录')
  await expect(page.getByText('登录成功')).toBeVisible()
  await expect(page).toHaveURL(/villageMain/)
})
