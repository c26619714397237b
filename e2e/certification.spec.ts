import { readFile } from 'node:fs/promises'
import { logIn, logInWithPassword } from './login'
import { attach, choose, expectText, loseNextResponse, openField, tap, tapInDialog } from './screen'
import { expect, type Page, test } from './world'

/** Uploads a photo of a document. The file name decides what the mock server's text recognition (OCR) returns. */
async function uploadPhoto(page: Page, documentName: string, name: string) {
  await openField(page, `${documentName}照片`)
  const buffer = await readFile('docs/home.png')
  await attach(page, '相册', { name, mimeType: 'image/png', buffer })
  const ocrResponse = page.waitForResponse(/\/baidu(Sfzsb|Yyzzsb)/)
  await tap(page, '完成裁剪')
  await ocrResponse
  await expect(page.getByText('上传中...')).toBeHidden()
}

test('a user uploads the documents of a business and submits them for certification', async ({
  page,
}) => {
  await logIn(page, '13855667788')
  await page.evaluate(() =>
    localStorage.setItem('app.renzhengUrlFrom', '"/pages/biddingSystem/home/index"'),
  )
  await page.goto('/#/pages/biddingSystem/home/authentication/subject')
  await page.getByRole('radio', { name: '企业认证' }).click()
  await tap(page, '下一步')

  await uploadPhoto(page, '营业执照', 'licence.png')
  await uploadPhoto(page, '身份证人像面', 'wrong-side.png')
  await expect(page.getByText('请您上传身份证人像面').first()).toBeVisible()
  await uploadPhoto(page, '身份证国徽面', 'card.png')
  await tap(page, '下一步')
  await expectText(page, '请上传您的相关证件照')
  await uploadPhoto(page, '身份证人像面', 'stranger.png')
  await tap(page, '下一步')
  await expectText(page, '法人身份证与营业执照代表人不一致')
  await uploadPhoto(page, '身份证人像面', 'card.png')
  await tap(page, '下一步')

  // Photos that have passed the check aren't checked again: below, the request for the check would fail.
  const creditCodeLabel = page.getByText('企业信用代码注册号')
  await expect(creditCodeLabel).toBeVisible()
  await page.goBack()
  await page.route('**/isJyztRepeat*', (route) => route.abort())
  await tap(page, '下一步')
  await expect(creditCodeLabel).toBeVisible()
  await tap(page, '下一步')

  await expect(page.getByRole('button', { name: /所在地区.*云禾省.岚浦市.霖渚县/ })).toBeVisible()
  await tap(page, '提交认证')
  await expect(page.getByText('请选择相关必填信息')).toHaveCount(2)
  await choose(page, '主体性质', '家庭农场')
  await openField(page, '所属行业')
  await tap(page, '林业')
  await tap(page, '确定')
  await expectText(page, '请点右边的圆圈选择')
  await page.getByRole('checkbox', { name: '农业', exact: true }).click()
  await page.getByRole('checkbox', { name: '造林和更新' }).click()
  await tap(page, '确定')
  await openField(page, '行业标签')
  await tap(page, '有机认证')
  await tap(page, '保存')

  // The server rejects the request, and the form keeps its input.
  const errorResponse = { json: { code: 206, msg: '营业执照照片不清晰', data: null } }
  const uploadUrl = '**/JyztAuthenticationUpload02'
  await page.route(uploadUrl, (route) => route.fulfill(errorResponse), { times: 1 })
  await tap(page, '提交认证')
  await expectText(page, errorResponse.json.msg)

  // If the server stores the certification but its response is lost, the app recognises that it was submitted.
  await page.unroute('**/isJyztRepeat*')
  await loseNextResponse(page, uploadUrl)
  const uploadRequest = page.waitForRequest(uploadUrl)
  await tap(page, '提交认证')
  expect((await uploadRequest).postDataJSON()).toMatchObject({
    sshy: ['01', '0202'],
    tag: ['有机认证'],
    xzqh: '43010800000000',
    yyzzzp: expect.stringMatching(/\.(png|jpg)$/),
    isRzUserid: 1,
  })
  await expectText(page, '您已提交认证，请耐心等待审核结果')
  await tap(page, '确认并返回')
  await expect(page).toHaveURL(/biddingSystem\/home\/index$/)
  await page.goto('/#/pages/homeUser/user')
  await expectText(page, '认证审核中')
})

test('if the login expires during the text recognition (OCR), the photos accepted before are kept', async ({
  page,
}) => {
  await logIn(page, '13800000001')
  await page.goto('/#/pages/biddingSystem/home/authentication/renzhenStep1?type=2')
  await uploadPhoto(page, '营业执照', 'licence.png')
  const expiredResponse = { json: { code: 401, msg: '用户未登录', data: null } }
  await page.route('**/baiduSfzsb*', (route) => route.fulfill(expiredResponse), { times: 1 })
  await uploadPhoto(page, '身份证人像面', 'card.png')

  await logInWithPassword(page, '13800000001')
  await expect(page).toHaveURL(/renzhenStep1/)
  await expect(page.getByRole('button', { name: '更换营业执照照片' })).toBeVisible()
  await page.goBack()
  await tapInDialog(page, '继续认证')
  await expect(page.getByRole('button', { name: '更换营业执照照片' })).toBeVisible()
})
