import { logIn } from './login'
import { attach, button, card, choose, expectText, tap } from './screen'
import { expect, test } from './world'

const portalPath = '/#/pages/biddingSystem/home/index'

test('a user filters trading projects, follows one, registers for it and uploads a document', async ({
  page,
}) => {
  await logIn(page, '13955667788')
  await page.goto(portalPath)
  await page.getByRole('tab', { name: '竞价中' }).click()
  await expect(card(page).first()).toContainText('距离竞价结束还剩')
  await tap(page, '林权')

  await expect(card(page).first()).toContainText('林权')
  await choose(page, '挂牌状态', '挂牌中')
  await choose(page, '综合排序', '面积升序')
  await expect(card(page).first()).toContainText('挂牌中')
  await card(page).nth(9).scrollIntoViewIfNeeded()
  await expect(card(page).nth(12)).toBeVisible()
  const areas = (await card(page).allTextContents()).map((text) =>
    Number(/\| ([\d.]+)/.exec(text)?.[1]),
  )
  expect(areas).toEqual(areas.toSorted((a, b) => a - b))

  await card(page).first().getByRole('button').click()
  await page.getByRole('tab', { name: '位置信息' }).click()
  await expect(page.getByRole('heading', { name: '位置地图' })).toBeInViewport()
  await tap(page, '关注项目')
  await expect(button(page, '已关注')).toBeVisible()
  await tap(page, '立即报名')
  await tap(page, '确认')
  await expectText(page, '报名成功，请等待村集体联系您')
  await expect(page.locator('.van-overlay:visible')).toHaveCount(0)
  await expect(button(page, '已报名')).toBeDisabled()
  await page.goBack()
  await expect(card(page).first()).toContainText('挂牌中')

  // If the server stores the record of an uploaded document but the response is lost, a retry finds this record instead
  // of storing another one.
  await page.goto('/#/pages/biddingSystem/biddingList/index')
  await expect(page.getByRole('heading', { name: '我参与的项目' })).toBeVisible()
  await page.getByRole('tab', { name: '供应项目' }).last().click()
  await tap(page, '资料提交')
  const sentRecords: string[] = []
  await page.route('**/proAttachmentFile', async (route) => {
    sentRecords.push(String(route.request().postData()))
    await route.fetch()
    await route.abort()
  })
  const document = {
    name: 'paper.pdf',
    mimeType: 'application/pdf',
    buffer: Buffer.from('%PDF-1.4'),
  }
  await attach(page, '上传文件', document)
  await page.getByText('上传失败').click()
  await expect(page.getByText('上传失败')).toBeHidden()
  await expect(button(page, /paper.*pdf/)).toBeVisible()
  expect(sentRecords).toHaveLength(1)
})

test("a late response for one tab of a page doesn't add its rows to another tab's list", async ({
  page,
}) => {
  let releaseRequest = () => {}
  const requestReleased = new Promise<void>((resolve) => (releaseRequest = resolve))
  await page.route('**/tJyglJyxxTdjyq/list?*', async (route) => {
    await requestReleased
    await route.continue()
  })
  const lateResponse = page.waitForResponse('**/tJyglJyxxTdjyq/list?*')
  await page.goto(`${portalPath}?isActive=2`)
  await page.getByRole('tab', { name: '竞价项目' }).click()
  await expect(card(page).first()).toContainText('围观')
  releaseRequest()
  await lateResponse
  await expect(card(page)).toHaveCount(await card(page).filter({ hasText: '围观' }).count())
})

test("the countdown of a bidding uses the server's time, even if the phone's clock is wrong", async ({
  page,
}) => {
  await page.clock.setSystemTime(Date.now() - 10 * 60 * 1000)
  const reply = page.waitForResponse('**/mhList?*jpzt=3*')
  await page.goto(portalPath)
  const serverTime = Date.parse((await (await reply).headerValue('Date')) ?? '')
  const receivedAt = Date.now()
  const { data } = (await (await reply).json()) as { data: { rows: { jpjssj: string }[] } }
  await page.getByRole('tab', { name: '竞价中' }).click()
  const secondsLeft = async () => {
    const text = await card(page).first().getByRole('timer').textContent()
    const [days = 0, hours = 0, minutes = 0, seconds = 0] = (text?.match(/\d+/g) ?? []).map(Number)
    return ((days * 24 + hours) * 60 + minutes) * 60 + seconds
  }
  const expectedSecondsLeft = () =>
    (Date.parse(data.rows[0]!.jpjssj) - serverTime - (Date.now() - receivedAt)) / 1000
  await expect
    .poll(async () => Math.abs((await secondsLeft()) - expectedSecondsLeft()))
    .toBeLessThan(5)
})
