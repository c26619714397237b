import { logIn } from './login'
import { fill, see, tap, top } from './screen'
import { expect, type Page, test } from './world'

const choose = (page: Page, name: string) =>
  page.getByRole('option', { name, exact: true }).last().click()
const confirm = (page: Page) => page.getByRole('button', { name: '确认' }).last().click()

async function openOwn(page: Page) {
  await logIn(page, '13800000003')
  // The home tab learns where the device is: new posts start there.
  await expect(page.getByText('岚浦市').first()).toBeVisible()
  await page.goto('/#/pages/labourSupplyAndDemand/home/index')
  // The home tab has a "我的" as well.
  await expect(top(page).getByRole('button', { name: '找工人' })).toBeVisible()
  await tap(page, '我的')
  await tap(page, /^发布找工人/)
}

test('an entity posts a job, a worker finds it nearby and applies, and is called', async ({
  page,
}) => {
  const job = `摘柚子要人7`
  await openOwn(page)
  await tap(page, '发布')
  await fill(page, '请输入标题', job)
  await page.getByRole('button', { name: '请选择工种' }).click()
  await page.locator('.van-picker-column__item', { hasText: '采摘工' }).click()
  await confirm(page)
  await fill(page, '请输入人数', '3')
  await fill(page, '请输入价格', '180')
  await page.getByRole('button', { name: '请选择结算周期' }).click()
  await choose(page, '按日支付')
  for (const day of ['开始时间', '结束时间']) {
    await tap(page, day)
    await confirm(page)
  }
  await fill(page, '请选择地址', '枫坪村三组柚子园')
  await fill(page, '请输入描述', '早上七点开工\n包一顿午饭')
  await tap(page, '保存')
  await expect(top(page).locator('article', { hasText: job })).toContainText('需3人')

  await logIn(page, '13955667788')
  await page.goto('/#/pages/labourSupplyAndDemand/home/index')
  await tap(page, '采摘工')
  await tap(page, '距离')
  await choose(page, '10KM内')
  const found = top(page).locator('article', { hasText: job })
  await expect(found).toContainText('180元/天')
  await expect(found).toContainText(/\dkm/)
  await found.getByRole('button').click()
  await tap(page, '提交申请')
  await tap(page, '立即提交')
  await see(page, '申请说明必须填写')
  await fill(page, '请输入姓名', '柳春燕')
  await fill(page, '请输入申请说明', '摘过三年果子')
  await page.getByText('添加照片').click()
  const chooser = page.waitForEvent('filechooser')
  await page.getByText('相册').click()
  await (await chooser).setFiles('docs/home.png')
  await see(page, '1/9')
  await expect(page.getByText(/等待上传|上传中/)).toBeHidden()
  await tap(page, '立即提交')
  await expect(page.getByRole('button', { name: '已申请' })).toBeVisible()

  await openOwn(page)
  await top(page)
    .locator('article', { hasText: job })
    .getByRole('button', { name: '申请(1)' })
    .click()
  await page.getByRole('tab', { name: '未读' }).click()
  await tap(page, /柳春燕/)
  await expect(top(page).getByRole('button', { name: '查看照片 1' })).toBeVisible()
  await expect(top(page).getByRole('button', { name: '立即联系' })).toBeVisible()
  await page.goBack()
  await see(page, '暂无数据')
  await page.getByRole('tab', { name: '已读' }).click()
  await see(page, '柳春燕')
})
