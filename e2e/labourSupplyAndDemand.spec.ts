import { logIn } from './login'
import {
  acceptDefaultTime,
  addPhoto,
  card,
  choose,
  expectText,
  fill,
  openField,
  tap,
  top,
  waitForUploads,
} from './screen'
import { expect, type Page, test } from './world'

async function openOwnPosts(page: Page) {
  await logIn(page, '13800000003')
  // Waits until the home tab has found the device's position, which new posts use by default.
  await expect(page.getByText('岚浦市').first()).toBeVisible()
  await page.goto('/#/pages/labourSupplyAndDemand/home/index')
  // Waits for the new page, because the home tab also has a "我的" button.
  await expect(top(page).getByRole('button', { name: '找工人' })).toBeVisible()
  await tap(page, '我的')
  await tap(page, /^发布找工人/)
}

test('an entity posts a job, a worker finds it nearby, and the entity reads the application', async ({
  page,
}) => {
  const job = `摘柚子要人7`
  await openOwnPosts(page)
  await tap(page, '发布')
  await fill(page, '请输入标题', job)
  await openField(page, '工种')
  await page.locator('.van-picker-column__item', { hasText: '采摘工' }).click()
  await tap(page, '确认')
  await fill(page, '请输入人数', '3')
  await fill(page, '请输入价格', '180')
  await choose(page, '结算周期', '按日支付')
  await acceptDefaultTime(page, '开始时间')
  await acceptDefaultTime(page, '结束时间')
  await fill(page, '请选择地址', '枫坪村三组柚子园')
  await fill(page, '请输入描述', '早上七点开工\n包一顿午饭')
  await tap(page, '保存')
  await expect(card(page, job)).toContainText('需3人')

  await logIn(page, '13955667788')
  await page.goto('/#/pages/labourSupplyAndDemand/home/index')
  await tap(page, '采摘工')
  await choose(page, '距离', '10KM内')
  const jobCard = card(page, job)
  await expect(jobCard).toContainText('180元/天')
  await expect(jobCard).toContainText(/\dkm/)
  await jobCard.getByRole('button').click()
  await tap(page, '提交申请')
  await tap(page, '立即提交')
  await expectText(page, '申请说明必须填写')
  await fill(page, '请输入姓名', '柳春燕')
  await fill(page, '请输入申请说明', '摘过三年果子')
  await addPhoto(page)
  await expectText(page, '1/9')
  await waitForUploads(page)
  await tap(page, '立即提交')
  await expect(page.getByRole('button', { name: '已申请' })).toBeVisible()

  await openOwnPosts(page)
  await card(page, job).getByRole('button', { name: '申请(1)' }).click()
  await page.getByRole('tab', { name: '未读' }).click()
  await tap(page, /柳春燕/)
  await expect(top(page).getByRole('button', { name: '查看照片 1' })).toBeVisible()
  await expect(top(page).getByRole('button', { name: '立即联系' })).toBeVisible()
  await page.goBack()
  await expectText(page, '暂无数据')
  await page.getByRole('tab', { name: '已读' }).click()
  await expectText(page, '柳春燕')
})
