import { logIn, logInWithPassword } from './login'
import { expectText, fill, tap } from './screen'
import { expect, type Page, test } from './world'

const feedbackPath = '/#/pages/user/feedback/feedback'
const feedbackUrl = '**/brenuFeedback'

async function fillIn(page: Page, phone = '13900000009') {
  await logIn(page, phone)
  await page.goto('/#/pages/user/setting/setting')
  await page.goto(feedbackPath)
  await tap(page, '使用建议')
  await fill(page, '请详细描述', '字再大一点')
  await fill(page, '请输入您的联系方式', '13900000009')
}

/** Saves the form with an expired login, and logs in on the login page, which opens over the form. */
async function logInAnew(page: Page, phone: string) {
  const expiredResponse = { json: { code: 401, msg: '用户未登录', data: null } }
  await page.route(feedbackUrl, (route) => route.fulfill(expiredResponse), { times: 1 })
  await tap(page, '提交')
  await logInWithPassword(page, phone)
}

test('if the login expires during a save, logging in again returns to the filled form', async ({
  page,
}) => {
  await fillIn(page, '13800000001')
  await logInAnew(page, '13800000001')
  await expect(page).toHaveURL(/feedback$/)
  await expect(page.getByPlaceholder('请详细描述')).toHaveValue('字再大一点')
  await tap(page, '提交')
  await expectText(page, '反馈成功')
})

test("if another user logs in after the login expired, the first user's form is closed", async ({
  page,
}) => {
  await fillIn(page, '13800000001')
  await logInAnew(page, '13800000002')
  await expect(page).toHaveURL(/homePage\/index\/index$/)
  await expect(page.getByPlaceholder('请详细描述')).toHaveCount(0)
  // The history has no page of the first user, neither forward nor back.
  expect(await page.goForward()).toBeNull()
  await expect(page).toHaveURL(/homePage\/index\/index$/)
  await page.goBack()
  await expect(page.getByPlaceholder('请详细描述')).toHaveCount(0)
})

test('the user can leave a form during a slow save, and the late response closes no other page', async ({
  page,
}) => {
  await fillIn(page)
  let releaseRequest = () => {}
  const requestReleased = new Promise<void>((resolve) => (releaseRequest = resolve))
  await page.route(feedbackUrl, async (route) => {
    await requestReleased
    await route.continue()
  })
  await tap(page, '提交')
  await page.goBack()
  await expectText(page, '正在提交，请稍候')
  await expect(page).toHaveURL(/feedback$/)
  await page.clock.fastForward(3000)
  await page.goBack()
  await tap(page, '离开')
  await expect(page).toHaveURL(/setting$/)
  await page.getByText('修改密码').click()
  releaseRequest()
  await expectText(page, '“意见与反馈”已提交成功')
  await expect(page).toHaveURL(/updatePassword$/)
})

test('after a lost response, the form says that the save may have succeeded, and can send its input again', async ({
  page,
}) => {
  await fillIn(page)
  await page.route(feedbackUrl, (route) => route.abort(), { times: 1 })
  await tap(page, '提交')
  await expectText(page, '反馈可能已经提交成功')
  await tap(page, '知道了')
  await expect(page.getByPlaceholder('请详细描述')).toHaveValue('字再大一点')
  await tap(page, '提交')
  await expectText(page, '反馈成功')
})

test('back asks for a confirmation before it discards the input', async ({ page }) => {
  await fillIn(page)
  await page.goBack()
  await tap(page, '继续填写')
  await expect(page.getByPlaceholder('请详细描述')).toHaveValue('字再大一点')
  await page.goBack()
  await tap(page, '离开')
  await expect(page).toHaveURL(/setting$/)
})

test('a page that fails to render still has a working back button', async ({ page }) => {
  // Changes the page's script so that its template throws while it renders.
  await page.route('**/assets/*.js', async (route) => {
    const response = await route.fetch()
    const script = await response.text()
    const body = script.replace(/(["'`])一直在努力的路上[^"'`]*\1/, 'undefined.text')
    await route.fulfill({ response, body })
  })
  const pageBelow = page.getByRole('heading', { name: '用户协议' })
  await page.goto('/#/pages/user/userAgreement/userAgreement')
  await expect(pageBelow).toBeVisible()
  await page.goto(feedbackPath)
  await expectText(page, '页面没能显示')
  await tap(page, '重试')
  await tap(page, '返回')
  await expect(pageBelow).toBeVisible()
})

test('on the first page, back closes an open popup before it leaves the app', async ({ page }) => {
  await page.goto('/#/pages/login/login')
  await tap(page, '《平台服务协议》')
  const popup = page.locator('.van-popup', { hasText: '服务协议' })
  await expect(popup).toBeVisible()
  await page.goBack()
  await expect(popup).toBeHidden()
  await expect(page.getByRole('heading', { name: '欢迎登录' })).toBeVisible()
})
