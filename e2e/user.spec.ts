import { createReadStream } from 'node:fs'
import { logIn } from './login'
import { addPhoto, attach, button, expectText, fill, tap, waitForUploads } from './screen'
import { expect, type Page, test } from './world'

async function openPage(page: Page, route: string) {
  await expect(page.locator('[data-moves=out]')).toHaveCount(0)
  await page.evaluate((hash) => (location.hash = hash), `#/pages/user/${route}`)
}

test('a user changes nickname and tags, sends feedback and logs out', async ({ page }) => {
  const phone = '13955667788'
  await logIn(page, phone)

  await openPage(page, 'personalInfo/personalInfo')
  await tap(page, /^昵称/)
  await fill(page, '请输入', '麦浪&芒种')
  await tap(page, '提交')
  await expectText(page, '修改成功')
  await expect(page.getByRole('button', { name: '昵称 麦浪&芒种' })).toBeVisible()

  // The server stores the avatar, but its response is lost.
  await page.route(
    '**/updateHeadImg*',
    async (route) => {
      const { authorization = '' } = route.request().headers()
      await page.request.post(route.request().url(), {
        headers: { authorization },
        multipart: { multipartFiles: createReadStream('docs/home.png') },
      })
      await route.abort()
    },
    { times: 1 },
  )
  await tap(page, /^头像/)
  await tap(page, '更换头像')
  await attach(page, '相册')
  await expectText(page, '设置成功')

  await openPage(page, 'personalTag/personalTag')
  await tap(page, '种粮大户')
  await tap(page, '提交')
  await expectText(page, '提交成功!')
  await openPage(page, 'personalTag/personalTag')
  await expect(page.getByRole('button', { name: '种粮大户', pressed: true })).toBeVisible()

  await openPage(page, 'feedback/feedback')
  await expect(button(page, '提交')).toBeDisabled()
  await fill(page, '请详细描述', '字再大一点')
  await fill(page, '请输入您的联系方式', phone)
  await tap(page, '提交')
  await expectText(page, '请选择反馈问题类型!')
  await tap(page, '使用建议')
  const uploadResponse = page.waitForResponse('**/fileUpload')
  await addPhoto(page)
  await uploadResponse
  await waitForUploads(page)
  const feedbackRequest = page.waitForRequest('**/brenuFeedback')
  await tap(page, '提交')
  expect((await feedbackRequest).postDataJSON()).toMatchObject({
    problemType: '使用建议',
    photo: [expect.stringMatching(/\.(png|jpg)$/)],
  })
  await expectText(page, '反馈成功')

  await openPage(page, 'setting/setting')
  await page.route('**/base/api/logout', (route) => route.abort(), { times: 1 })
  const logOut = async () => {
    await tap(page, '退出登录')
    await tap(page, '确认')
  }
  await logOut()
  await expectText(page, '网络开小差啦，请重试')
  await logOut()
  await expect(page).toHaveURL(/homePage\/index\/index$/)
  const remainingStorage = await page.evaluate(
    () => ({ ...localStorage }) as Record<string, string>,
  )
  expect(remainingStorage['app.ophone']).toBe(JSON.stringify(phone))
  expect(remainingStorage).not.toHaveProperty(['app.COMPANY_AUTH_INFO'])
})

test('back right after submitting a form keeps it open, and the response closes only the form', async ({
  page,
}) => {
  await logIn(page, '13900000001')
  await openPage(page, 'setting/setting')
  await openPage(page, 'updateNick/updateNick')
  let releaseRequest = () => {}
  const requestReleased = new Promise<void>((resolve) => (releaseRequest = resolve))
  await page.route('**/updateNickname*', async (route) => {
    await requestReleased
    await route.continue()
  })
  await fill(page, '请输入', '晚稻')
  await tap(page, '提交')
  await page.goBack()
  await expectText(page, '正在提交，请稍候')
  releaseRequest()
  await expectText(page, '修改成功')
  await expect(page).toHaveURL(/setting\/setting$/)
})
