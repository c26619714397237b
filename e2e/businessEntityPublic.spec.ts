import { loginOf, storedLogin } from './login'
import { tap, top } from './screen'
import { expect, test } from './world'

test('a visitor finds a farm by its type and on the map, and the way to it', async ({ page }) => {
  await page.goto('/#/pages/businessEntity/home/index')
  await page.getByRole('list').getByRole('button', { name: '家庭农场' }).first().click()
  const cards = top(page).locator('article')
  await expect(cards.first()).toContainText('家庭农场')
  await tap(page, '位置距离')
  await page.getByRole('option', { name: '5公里', exact: true }).click()
  await expect(page.getByRole('button', { name: '5公里', exact: true })).toBeVisible()

  await tap(page, '地图')
  await expect(page.getByText(/^附近共[1-9]\d*家经营主体/)).toBeVisible()
  await page.getByRole('button', { name: '查看详情' }).first().click()
  await tap(page, /^地图\/导航/)
  await expect(page.getByRole('button', { name: '导航', exact: true })).toBeVisible()
  // The map closes before its page does.
  await page.goBack()
  await expect(page.getByRole('button', { name: '导航', exact: true })).toBeHidden()
  await expect(page.getByRole('heading', { name: '经营主体介绍' })).toBeVisible()
  await page.goBack()
  await expect(page.getByText(/^附近共/)).toBeVisible()
})

test('a buyer finds a product, keeps it and says what it was like', async ({ page }) => {
  await page.goto('/#/pages/businessEntity/home/goodProduct')
  await page.getByPlaceholder('请输入产品名称搜索').fill('绿茶')
  await page.keyboard.press('Enter')
  const card = page.locator('article').first()
  await expect(card).toContainText('明前绿茶')
  await card.getByRole('button').click()
  await tap(page, '收藏')
  await expect(page.getByText('请用户登录后再来')).toBeVisible()

  const login = storedLogin(await loginOf(page.request, '13955667788'))
  await page.evaluate((entries) => {
    for (const { name, value } of entries) localStorage.setItem(name, value)
  }, login)
  await page.reload()
  await tap(page, '收藏')
  await expect(page.getByRole('button', { name: '已收藏' })).toBeVisible()
  await tap(page, '评论')
  const words = `回甘好7`
  await page.getByPlaceholder('留下你的评论吧').fill(words)
  await page.keyboard.press('Enter')
  await expect(page.getByText('评论成功!')).toBeVisible()
  await expect(page.getByText(words)).toBeAttached()
  await tap(page, '已收藏')
  await expect(page.getByRole('button', { name: '收藏', exact: true })).toBeVisible()
})

test('needs are told apart by side, and lead to who has them', async ({ page }) => {
  await page.goto('/#/pages/businessEntity/home/productionDemand')
  await tap(page, '需求类型')
  await page.getByRole('option', { name: '物资提供' }).click()
  const card = page.locator('article').first()
  await expect(card).toContainText('提供')
  await card.getByRole('button').click()
  await expect(page.getByText('提供数量')).toBeVisible()
  await page.getByRole('button', { name: /查看经营主体/ }).click()
  await expect(page.getByRole('heading', { name: '生产需求' })).toBeVisible()
})
