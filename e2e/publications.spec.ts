import { logIn } from './login'
import { attach, card, choose, expectText, fill, tap, top } from './screen'
import { expect, test } from './world'

const tradingPath = '/#/pages/biddingSystem'

test('a user sends the trading platform a question with an attachment and reads the reply', async ({
  page,
  world,
}) => {
  await logIn(page, '13655667788')
  await page.goto(`${tradingPath}/home/interact/index`)
  await tap(page, /^提问答疑/)
  await expectText(page, '暂未选择对应行政区划')
  await tap(page, /^区域/)
  await tap(page, '岚浦市')
  await tap(page, /^提问答疑/)
  await expectText(page, '4、如果您不希望在网上公开您的问题')
  await tap(page, '确认')

  await page.getByLabel('姓名').fill('柳望春')
  await page.getByLabel('联系电话').fill('12345')
  await page.getByLabel('标题').fill('大棚能不能续租')
  await page.getByLabel('内容').fill('合同明年到期，想提前办理。')
  const file = { name: '合同.pdf', mimeType: 'application/pdf', buffer: Buffer.from('%PDF-1.4') }
  await attach(page, '上传附件', file)
  await expectText(page, '合同.pdf')
  await tap(page, '保存')
  await expectText(page, '联系电话格式不正确')
  await expectText(page, '是否公开必须填写')
  await page.getByLabel('联系电话').fill('13800000003')
  await choose(page, '是否公开', '否')
  await tap(page, '保存')
  await expect(page.getByRole('heading', { name: '信件公开' })).toBeVisible()

  await world.passTime(10)
  await page.goto(`${tradingPath}/biddingList/myInteract`)
  await page.getByRole('tab', { name: '已回复' }).click()
  await expect(card(page)).toContainText('大棚能不能续租')
  await card(page).getByRole('button').click()
  await expectText(page, '您好，来信已收到')
})

test("a deal's notice shows attachments and a project link, and a visitor looks up its certificate", async ({
  page,
}) => {
  await page.goto(`${tradingPath}/home/news/notice?type=2`)
  await choose(page, '交易方式', '竞价交易')
  await expect(card(page).first()).toContainText('项目挂牌')
  await card(page).first().getByRole('button').click()
  await expect(page.getByRole('heading', { name: '附件下载' })).toBeVisible()
  const text = await top(page).locator('.cards').textContent()
  const number = /第(\d+)号/.exec(text ?? '')?.[1] ?? ''
  await expect(page.getByRole('heading', { name: '项目链接' })).toBeVisible()

  await page.goto(`${tradingPath}/home/interact/certificate`)
  await fill(page, '请输入编号', number.slice(1))
  await tap(page, '立即查询')
  await expectText(page, '编号长度最少为12位')
  await fill(page, '请输入编号', number)
  await tap(page, '立即查询')
  await expectText(page, '谨防假冒')
  await page.goBack()
  await fill(page, '请输入编号', '000000000000')
  await tap(page, '立即查询')
  await expectText(page, '没有查到这份鉴证书')
})
