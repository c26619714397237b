import { logIn, logInWithCode, requestLogin } from './login'
import { button, card, choose, expectText, fill, openField, tap } from './screen'
import { expect, test } from './world'

test('a buyer posts a buying lead and finds the matching products', async ({ page }) => {
  const productName = `红心柚7`
  await logIn(page, '13800000003')
  await page.goto('/#/pages/farmProductSupplyAndSales/home/index')
  await tap(page, '发布')
  await tap(page, '发采购')
  await fill(page, '请输入产品名称', productName)
  await openField(page, '产品分类')
  await fill(page, '请输入分类名称', '柚子')
  await tap(page, '果品/柚子')
  await tap(page, '确定')
  await fill(page, '请输入采购数量', '500')
  await choose(page, '请选择采购周期', '每周')
  await choose(page, '请选择收货地', '云禾省', '岚浦市', '漪邑县')
  await tap(page, '保存')
  await expectText(page, '可在“我的-采购需求”里查看')
  await tap(page, '我的')
  await tap(page, /^采购需求/)
  const lead = card(page, productName)
  await expect(lead).toContainText('500斤')
  await lead.getByRole('button', { name: /^匹配\d+条$/ }).click()
  const matchingProduct = card(page).first()
  await expect(matchingProduct).toContainText('柚')
  await matchingProduct.getByRole('button').click()
  await expect(button(page, '立即咨询')).toBeVisible()
})

test('a visitor filters products and buying leads, and logs in to add a lead to the favourites', async ({
  page,
}) => {
  await page.goto('/#/pages/farmProductSupplyAndSales/home/index')
  await tap(page, /^供应大厅/)
  await tap(page, '筛选')
  await tap(page, '销量')
  await fill(page, '请输入最低价格', '100')
  await tap(page, '确定')
  await expect(card(page).first()).toContainText('绿茶')
  await page.goBack()

  await tap(page, /^采购大厅/)
  await fill(page, '搜索产品名称', '黄桃')
  await tap(page, '搜索')
  await expect(card(page).first()).toContainText('黄桃')
  await card(page).first().getByRole('button').first().click()
  await tap(page, '收藏')
  const phone = '13955667788'
  await requestLogin(page.request, phone)
  await logInWithCode(page, phone)
  await expect(page).toHaveURL(/purchaseDetail$/)
  await tap(page, '收藏')
  await expect(button(page, '已收藏')).toBeVisible()

  // The next lead replaces this page instead of covering it, so "back" returns to the list.
  await card(page).first().getByRole('button').first().click()
  await expect(button(page, '收藏')).toBeVisible()
  await page.goBack()
  await expect(page).toHaveURL(/purchaseList$/)
})
