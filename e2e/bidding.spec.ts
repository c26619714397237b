import { logIn, requestLogin } from './login'
import { accounts } from './pageTable'
import {
  addPhoto,
  button,
  card,
  expectText,
  loseNextResponse,
  sign,
  tap,
  tapInDialog,
  top,
  waitForUploads,
} from './screen'
import { expect, type Page, test } from './world'

interface Round {
  id: string
  jpid: string
  xmid: string
}

/** Opens the user's own list of biddings, and there the next step of the practice bidding. */
async function openNextStep(page: Page, prompt: string) {
  await page.goto('/#/pages/biddingSystem/biddingList/index')
  await page.reload()
  const newestCard = card(page, '模拟竞价·加价').first()
  await newestCard.getByRole('button', { name: prompt }).click()
}

async function register(page: Page, { id, jpid, xmid }: Round) {
  const query = new URLSearchParams({ id, jpid, xmid, type: '1' }).toString()
  await page.goto(`/#/pages/biddingSystem/biddingList/biddingDetails?${query}`)
  await tap(page, '立即报名')
  await tap(page, '下一步')
  await expectText(page, '提交成功')
  await tap(page, '确认')
}

async function pay(page: Page) {
  await openNextStep(page, '请尽快缴费并上传缴费凭证！')
  await tap(page, '提交')
  await expectText(page, '请上传相关凭证后再提交！')
  await addPhoto(page)
  await expect(top(page).getByRole('button', { name: '删除' })).toBeVisible()
  await waitForUploads(page)
  await tap(page, '提交')
  await expectText(page, '提交成功')
  await tap(page, '确认')
}

async function enterHall(page: Page) {
  await openNextStep(page, '竞价已开始，立即出价！')
  await expectText(page, '当前为：自由竞价期')
}

const price = (page: Page) => top(page).locator('section').filter({ hasText: '当前价：' }).last()

/** The status that a screen reader announces for the price. */
const priceStatus = (page: Page) => top(page).getByRole('status').filter({ hasText: '当前价' })

/**
 * Bids the amount in the input, which must be `amount`. Taps the button again if no dialog opens: the app ignores a tap
 * just after it has corrected the input.
 */
async function bid(page: Page, amount: string) {
  const confirmDialog = page.getByRole('dialog')
  await expect(async () => {
    if (!(await confirmDialog.isVisible())) await tap(page, '立即出价')
    await expect(confirmDialog).toContainText(`出价金额：${amount}`, { timeout: 2000 })
  }).toPass({ timeout: 15_000 })
  await tapInDialog(page, '确认')
}

async function confirmBiddingEnd(page: Page) {
  await expectText(page, '当前竞价已结束!')
  await tapInDialog(page, '确定')
}

test('two users bid in a live bidding: the winner signs the confirmation, and the loser sees the result', async ({
  world,
  page: farmer,
}) => {
  const rival = await world.openPhone()
  await logIn(farmer, accounts.person)
  await logIn(rival, accounts.enterprise)
  const { token } = await requestLogin(farmer.request, accounts.person)
  const reply = await farmer.request.get(
    '/portal/api/tJyglJpgl/mh/mhList?pageNum=1&jpzt=2&search=模拟竞价·加价',
    { headers: { Authorization: `Bearer ${token}` } },
  )
  const round = ((await reply.json()) as { data: { rows: Round[] } }).data.rows[0]!
  await Promise.all([register(farmer, round), register(rival, round)])
  await world.passTime(10)
  await Promise.all([pay(farmer), pay(rival)])
  // Moves the clocks forward until both users are admitted and the bidding has started.
  await world.passTime(30)
  await Promise.all([enterHall(farmer), enterHall(rival)])

  await bid(farmer, '600.00')
  await expect(price(rival)).toContainText('600')
  await expect(priceStatus(farmer)).toHaveText(/^当前价600元.*，是您出的$/)
  await expect(priceStatus(rival)).toHaveText(/^当前价600元.*，是别人出的$/)
  // The highest bidder can't raise their own bid.
  await tap(farmer, '立即出价')
  await expectText(farmer, '当前您已是最高价，无法继续出价！')
  await bid(rival, '610.00')
  await expect(price(farmer)).toContainText('610')

  await farmer.context().setOffline(true)
  await expectText(farmer, '您已断开连接，请刷新页面重新连接。')
  await farmer.context().setOffline(false)
  await tap(farmer, '刷新')
  await expect(farmer.getByText('您已断开连接，请刷新页面重新连接。')).toBeHidden()
  await expect(button(farmer, '立即出价')).toBeEnabled()
  await farmer.getByRole('textbox', { name: '出价金额' }).fill('655')
  await farmer.getByRole('textbox', { name: '出价金额' }).blur()
  await expectText(farmer, '价格需为加价幅度的倍数！')
  await bid(farmer, '620.00')
  await expect(price(rival)).toContainText('620')
  // As there are bids, an extension follows the free bidding period. The bidding ends if nobody bids during it.
  await world.passTime(60)
  await expectText(farmer, '当前为：竞价延时期')
  await world.passTime(20)
  await Promise.all([confirmBiddingEnd(farmer), confirmBiddingEnd(rival)])
  await world.passTime(10)

  await openNextStep(farmer, '请您去签订成交确认书！')
  await tap(farmer, '提交')
  await expectText(farmer, '请先签署成交申请书，再提交')
  await sign(farmer)
  // The server stores the signature, but its response is lost.
  await loseNextResponse(farmer, '**/api/tJyglJpgl')
  await tap(farmer, '提交')
  await expectText(farmer, '提交成功')
  await tap(farmer, '确认')

  await world.passTime(10)
  await openNextStep(farmer, '恭喜您中标！')
  await expectText(farmer, '竞价成功（中标)')
  await openNextStep(rival, '很遗憾，您本次未中标。')
  await expectText(rival, '竞价成功（未中标)')
})
