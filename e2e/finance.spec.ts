import { logInWithCode } from './login'
import { expectText, fill, tap, top } from './screen'
import { expect, test } from './world'

const code = '123456'

test('a visitor applies for a loan, which creates an account, and finds the application after logging in', async ({
  page,
}) => {
  const phone = '13955667788'
  await page.goto('/#/pages/finance/home/index')
  await tap(page, '更多优质产品')
  await fill(page, '搜索想要的内容吗?', '农机')
  await expect(page.getByRole('heading', { name: '惠农快贷' })).toHaveCount(0)
  await page.getByRole('heading', { name: '农机贷' }).first().click()
  await expect(page.getByRole('heading', { name: '申请条件' })).toBeVisible()
  await tap(page, '立即申请')

  const form = top(page).locator('section').filter({ hasText: '快速注册' })
  const applyButton = form.getByRole('button', { name: '立即申请' })
  const consentCheckbox = form.getByRole('checkbox')
  await expect(form.locator('img')).toBeVisible()
  await fill(page, '请输入企业名称', '望春家庭农场')
  await fill(page, '请输入姓名', '田望春')
  await fill(page, '请输入手机号', phone)
  await fill(page, '请输入图形验证码', code)
  await tap(page, '获取验证码')
  await expectText(page, 's后重新获取')
  await fill(page, '请输入验证码', code)

  await tap(page, '《平台服务协议》')
  await expect(page.getByText('5.5.2 用户不得实施')).toBeAttached()
  await page.goBack()
  await consentCheckbox.click()
  await applyButton.click()
  await expectText(page, '该手机号暂未注册')
  await tap(page, '确定')
  // Checks that the form is reset after the application, because the success toast disappears too quickly.
  await expect(consentCheckbox).not.toBeChecked()

  await tap(page, '返回')
  await expect(page.getByRole('heading', { name: '申请条件' })).toBeVisible()
  await tap(page, '返回')
  await tap(page, '我的')
  await logInWithCode(page, phone)
  await expect(page).toHaveURL(/finance\/home\/index/)

  await tap(page, '我的')
  await expectText(page, `望春家庭农场 ${phone}`)
  await tap(page, '返回')
  await expect(page).toHaveURL(/homePage/)
})
