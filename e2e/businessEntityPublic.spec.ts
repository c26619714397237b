import { loginEntries, requestLogin } from './login'
import { card, choose, expectText, fill, tap, tapInDialog, top } from './screen'
import { expect, test } from './world'

test('a visitor finds farms by type and on the map, and opens the map of a single farm', async ({
  page,
}) => {
  await page.goto('/#/pages/businessEntity/home/index')
  await page.getByRole('list').getByRole('button', { name: '家庭农场' }).first().click()
  await expect(card(page).first()).toContainText('家庭农场')
  await choose(page, '位置距离', '5公里')
  await expect(page.getByRole('button', { name: '5公里', exact: true })).toBeVisible()

  await tap(page, '地图')
  await expectText(page, /^附近共[1-9]\d*家经营主体/)
  await top(page).getByRole('button', { name: '查看详情' }).first().click()
  await tap(page, /^地图\/导航/)
  await expect(page.getByRole('button', { name: '导航', exact: true })).toBeVisible()
  // The first "back" closes only the map, the second the page.
  await page.goBack()
  await expect(page.getByRole('button', { name: '导航', exact: true })).toBeHidden()
  await expect(page.getByRole('heading', { name: '经营主体介绍' })).toBeVisible()
  await page.goBack()
  await expectText(page, /^附近共/)
})

test('a buyer finds a product, adds it to the favourites and comments on it', async ({ page }) => {
  await page.goto('/#/pages/businessEntity/home/goodProduct')
  await fill(page, '请输入产品名称搜索', '绿茶')
  await page.keyboard.press('Enter')
  const firstProduct = card(page).first()
  await expect(firstProduct).toContainText('明前绿茶')
  await firstProduct.getByRole('button').click()
  // The title isn't visible over the photos, but screen readers announce it.
  await expect(page.getByRole('heading', { name: '明前绿茶', level: 1 })).toBeFocused()
  await tap(page, '收藏')
  await expectText(page, '请用户登录后再来')

  const login = loginEntries(await requestLogin(page.request, '13955667788'))
  await page.evaluate((entries) => {
    for (const { name, value } of entries) localStorage.setItem(name, value)
  }, login)
  await page.reload()
  await tap(page, '收藏')
  await expect(page.getByRole('button', { name: '已收藏' })).toBeVisible()
  await tap(page, '评论')
  const commentText = `回甘好7`
  await fill(page, '留下你的评论吧', commentText)
  // The first "back" closes the sheet, the second would discard the text.
  await page.goBack()
  await expect(page.getByPlaceholder('留下你的评论吧')).toBeHidden()
  await page.goBack()
  await tapInDialog(page, '继续填写')
  await tap(page, '评论')
  await page.getByPlaceholder('留下你的评论吧').press('Enter')
  await expectText(page, '评论成功!')
  await expect(page.getByText(commentText)).toBeAttached()
  await tap(page, '已收藏')
  await expect(page.getByRole('button', { name: '收藏', exact: true })).toBeVisible()
})

test('a visitor filters production needs by type and opens the business entity that published one', async ({
  page,
}) => {
  await page.goto('/#/pages/businessEntity/home/productionDemand')
  await choose(page, '需求类型', '物资提供')
  const firstNeed = card(page).first()
  await expect(firstNeed).toContainText('提供')
  await firstNeed.getByRole('button').click()
  await expectText(page, '提供数量')
  await tap(page, /查看经营主体/)
  await expect(page.getByRole('heading', { name: '生产需求' })).toBeVisible()
})
