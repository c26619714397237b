import { expect, type Page, test } from '@playwright/test'
import { loginOf, logIn } from './login'
import { accounts } from './pageTable'

interface Round {
  id: string
  jpid: string
  xmid: string
}

const button = (page: Page, name: string) =>
  page.locator('.page:not(.covered)').getByRole('button', { name, exact: true })
const dialogButton = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name, exact: true })

/** The user's own list tells each step; reviewers take some seconds. */
async function waitFor(page: Page, prompt: string) {
  const newest = page.locator('article').filter({ hasText: '模拟竞价·加价' }).first()
  await expect(async () => {
    await page.reload()
    await expect(newest).toContainText(prompt, { timeout: 4000 })
  }).toPass({ timeout: 90_000 })
  return newest.getByRole('button', { name: prompt })
}

/** Up to the receipt of the fee, which is still to be handed in. */
async function register(page: Page, { id, jpid, xmid }: Round) {
  const query = new URLSearchParams({ id, jpid, xmid, type: '1' }).toString()
  await page.goto(`/#/pages/biddingSystem/biddingList/biddingDetails?${query}`)
  await button(page, '立即报名').click()
  await button(page, '下一步').click()
  await expect(page.getByText('提交成功')).toBeVisible()
  await button(page, '确认').click()

  await (await waitFor(page, '请尽快缴费并上传缴费凭证！')).click()
  await button(page, '提交').click()
  await expect(page.getByText('请上传相关凭证后再提交！')).toBeVisible()
  await button(page, '添加').click()
  const chooser = page.waitForEvent('filechooser')
  await page.getByText('相册').click()
  const photo = { name: 'receipt.png', mimeType: 'image/png', buffer: await page.screenshot() }
  await (await chooser).setFiles(photo)
  await expect(page.getByRole('button', { name: '删除' })).toBeVisible()
  await expect(page.getByText(/等待上传|上传中/)).toHaveCount(0)
}

async function enterHall(page: Page) {
  await button(page, '提交').click()
  await expect(page.getByText('提交成功')).toBeVisible()
  await button(page, '确认').click()
  await (await waitFor(page, '竞价已开始，立即出价！')).click()
  await expect(page.getByText('当前为：自由竞价期')).toBeVisible()
}

const price = (page: Page) => page.locator('section').filter({ hasText: '当前价：' }).last()

/** A tap that only ends the typing counts for nothing: whoever isn't asked taps again. */
async function bid(page: Page, amount: string) {
  const question = page.getByRole('dialog')
  await expect(async () => {
    if (!(await question.isVisible())) await button(page, '立即出价').click({ timeout: 2000 })
    await expect(question).toContainText(`出价金额：${amount}`, { timeout: 2000 })
  }).toPass({ timeout: 15_000 })
  await dialogButton(page, '确认').click()
}

async function seeEnd(page: Page) {
  await expect(page.getByText('当前竞价已结束!')).toBeVisible({ timeout: 150_000 })
  await dialogButton(page, '确定').click()
}

test('two bidders meet in the hall: one wins and signs, the other reads of his loss', async ({
  browser,
  page: farmer,
}) => {
  // Reviewers, a free period and its prolongations pass in real time.
  test.setTimeout(420_000)
  const rival = await (await browser.newContext()).newPage()
  await logIn(farmer, accounts.person)
  await logIn(rival, accounts.enterprise)
  const { token } = await loginOf(farmer.request, accounts.person)
  const reply = await farmer.request.get(
    '/portal/api/tJyglJpgl/mh/mhList?pageNum=1&jpzt=2&search=模拟竞价·加价',
    { headers: { Authorization: `Bearer ${token}` } },
  )
  const round = ((await reply.json()) as { data: { rows: Round[] } }).data.rows[0]!
  await Promise.all([register(farmer, round), register(rival, round)])
  // The bidding begins soon after the first of them is admitted: on a slow machine, too, both are in time.
  await Promise.all([enterHall(farmer), enterHall(rival)])

  await bid(farmer, '600.00')
  await expect(price(rival)).toContainText('600')
  // What is confirmed is what is sent, though the price has moved on meanwhile.
  await button(farmer, '立即出价').click()
  await expect(farmer.getByText('当前您已是最高价，无法继续出价！')).toBeVisible()
  await bid(rival, '610.00')
  await expect(price(farmer)).toContainText('610')

  await farmer.context().setOffline(true)
  await expect(farmer.getByText('您已断开连接，请刷新页面重新连接。')).toBeVisible()
  await farmer.context().setOffline(false)
  await button(farmer, '刷新').click()
  await expect(farmer.getByText('您已断开连接，请刷新页面重新连接。')).toBeHidden()
  await expect(button(farmer, '立即出价')).toBeEnabled()
  await farmer.getByRole('textbox', { name: '出价金额' }).fill('655')
  await farmer.getByRole('textbox', { name: '出价金额' }).blur()
  await expect(farmer.getByText('价格需为加价幅度的倍数！')).toBeVisible()
  await bid(farmer, '620.00')
  await expect(price(rival)).toContainText('620')
  await Promise.all([seeEnd(farmer), seeEnd(rival)])

  await (await waitFor(farmer, '请您去签订成交确认书！')).click()
  await button(farmer, '提交').click()
  await expect(farmer.getByText('请先签署成交申请书，再提交')).toBeVisible()
  const pad = (await farmer.locator('#signatureCanvas').boundingBox())!
  await farmer.mouse.move(pad.x + 40, pad.y + 40)
  await farmer.mouse.down()
  await farmer.mouse.move(pad.x + 140, pad.y + 90, { steps: 8 })
  await farmer.mouse.up()
  await button(farmer, '提交').click()
  await expect(farmer.getByText('提交成功')).toBeVisible()
  await button(farmer, '确认').click()

  await (await waitFor(farmer, '恭喜您中标！')).click()
  await expect(farmer.getByText('竞价成功（中标)')).toBeVisible()
  await (await waitFor(rival, '很遗憾，您本次未中标。')).click()
  await expect(rival.getByText('竞价成功（未中标)')).toBeVisible()
})
