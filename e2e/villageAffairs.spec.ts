import { logIn } from './login'
import {
  attach,
  card,
  choose,
  expectText,
  fill,
  loseNextResponse,
  tap,
  top,
  waitForUploads,
} from './screen'
import { expect, type Page, test } from './world'

/** Opens the village whose official has a sample account. */
async function openVillage(page: Page) {
  await page.goto('/#/pages/villageInfo/home/index')
  await card(page, '枫坪村').getByRole('button').click()
  await expect(page.getByRole('heading', { name: '乡村动态' })).toBeVisible()
}

async function openLetters(page: Page) {
  await tap(page, '我的')
  await tap(page, '群众邮箱')
}

async function fillOffer(page: Page) {
  const title = page.getByPlaceholder('请输入发布标题')
  await title.fill('橘子树苗二十棵')
  await fill(page, '请输入联系姓名', '田小满')
  await fill(page, '请输入联系电话', '13800000001')
  await choose(page, '供需类型', '水果')
  await choose(page, '供需分类', '我要提供')
  await fill(page, '请输入发布内容', '自己嫁接的，去年挂过果。')
  return title
}

test('a resident joins a village, writes to an official and reads the reply', async ({
  page,
  world,
}) => {
  const phone = '13955667788'
  const letter = `水渠塌了一段，请安排人来看看。${phone}`
  await logIn(page, phone)

  await openVillage(page)
  await page.goto('/#/pages/villageInfo/detailPage/settleVillage')
  await fill(page, '请输入您姓名', '柳长河')
  await fill(page, '请输入您的电话', phone)
  await tap(page, '获取验证码')
  await expect(top(page).getByRole('button', { name: 's)已发送' })).toBeVisible()
  await fill(page, '请输入验证码', '123456')
  await tap(page, '立即入驻')
  await expectText(page, '请上传身份证照片')
  for (const side of ['人像面', '国徽面']) {
    await tap(page, side)
    await attach(page, '相册')
  }
  await waitForUploads(page)
  await tap(page, '地图')
  await page.locator('.van-popup .leaflet-container').click({ position: { x: 120, y: 420 } })
  await expect(page.getByText('请拖动选择位置')).toBeHidden()
  await tap(page, '确定')
  await tap(page, '立即入驻')
  await expectText(page, '入驻成功')

  // After the form closes, the village's home page is shown.
  await page.getByText('走进本村', { exact: true }).click()
  await tap(page, '我要给领导写信')
  await tap(page, '立即提交')
  await expectText(page, '请填写正确的姓名')
  await fill(page, '请输入联系姓名', '柳长河')
  await fill(page, '请输入联系电话', phone)
  await choose(page, '村干部', '乔治平')
  await fill(page, '请填写发布内容', letter)
  await tap(page, '立即提交')
  await expectText(page, '发布成功')
  await expect(page.getByPlaceholder('请填写发布内容')).toHaveValue('')

  const cadre = await world.openPhone()
  await logIn(cadre, '13800000006')
  await openVillage(cadre)
  await openLetters(cadre)
  await fill(cadre, '请输入手机号', phone)
  const letterCard = card(cadre, phone)
  await letterCard.getByRole('button', { name: '回复' }).click()
  await expect(top(cadre).getByText(letter, { exact: true })).toBeVisible()
  await tap(cadre, '提交')
  await expectText(cadre, '请输入回复内容')
  await fill(cadre, '请输入回复内容', '明天上午带人来看。')
  await tap(cadre, '提交')
  await expectText(cadre, '回复成功')
  await expect(letterCard.getByRole('button', { name: '查看' })).toBeVisible()

  await page.goBack()
  await page.goBack()
  await openLetters(page)
  await card(page, phone).getByRole('button', { name: '查看' }).click()
  await expectText(page, '明天上午带人来看。')
})

test('the form for a village offer keeps its input after an error, and a saved offer can be edited', async ({
  page,
}) => {
  await logIn(page, '13800000001')
  await openVillage(page)
  await page.goto('/#/pages/villageInfo/villageSupplyDemand/index')
  await tap(page, '发布')
  const title = await fillOffer(page)
  const errorResponse = { json: { code: 206, msg: '内容含敏感词', data: null } }
  await page.route('**/villageSupplies', (route) => route.fulfill(errorResponse), { times: 1 })
  await tap(page, '立即提交')
  await expectText(page, '内容含敏感词')
  await expect(title).toHaveValue('橘子树苗二十棵')
  await tap(page, '立即提交')
  await expectText(page, '供需发布成功')
  // The list was showing another category, and must have switched to the new offer's.
  const firstOffer = card(page, '橘子树苗').first()
  await expect(firstOffer).toContainText('二十棵')

  await page.goto('/#/pages/villageInfo/userCenter/provideAndNeed')
  await firstOffer.getByRole('button', { name: '编辑' }).click()
  await expect(title).toHaveValue('橘子树苗二十棵')
  await title.fill('橘子树苗只剩五棵')
  await tap(page, '立即提交')
  await expectText(page, '供需更新成功')
  await expect(firstOffer).toContainText('只剩五棵')
  await firstOffer.getByRole('button', { name: '查看' }).click()
  await expect(top(page).getByRole('heading', { name: '橘子树苗只剩五棵' })).toBeVisible()
  await expect(page.getByRole('button', { name: '立即提交' })).toHaveCount(0)
})

test('an offer is saved in the village whose list was open, even if the response is lost', async ({
  page,
}) => {
  const otherVillageId = '1876153078000000001'
  await logIn(page, '13800000001')
  await openVillage(page)
  await page.goto(`/#/pages/villageInfo/villageSupplyDemand/index?villageId=${otherVillageId}`)
  await tap(page, '发布')
  // Simulates an expired login, after which the storage no longer contains the current village.
  await page.evaluate(() => localStorage.removeItem('app.villageInfo'))
  await page.reload()
  const title = await fillOffer(page)
  const offerRequest = page.waitForRequest('**/portals/villageSupplies')
  // The server stores the offer, but its response is lost.
  await loseNextResponse(page, '**/portals/villageSupplies')
  await tap(page, '立即提交')
  expect((await offerRequest).postDataJSON()).toMatchObject({ villageId: otherVillageId })
  // "去查看" opens the user's own list, because the village's list shows only one category. The form stays below it.
  await tap(page, '去查看')
  await expect(card(page, '橘子树苗二十棵')).toBeVisible()
  await page.goBack()
  await expect(title).toHaveValue('橘子树苗二十棵')
})
