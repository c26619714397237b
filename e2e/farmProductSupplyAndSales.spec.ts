import { logIn, loginOf } from './login'
import { fill, see, tap, top } from './screen'
import { expect, test } from './world'

test('a buyer says what he looks for, and finds the products that match', async ({ page }) => {
  const wanted = `红心柚7`
  await logIn(page, '13800000003')
  await page.goto('/#/pages/farmProductSupplyAndSales/home/index')
  await tap(page, '发布')
  await page.getByRole('button', { name: '发采购' }).click()
  await fill(page, '请输入产品名称', wanted)
  await page.getByRole('button', { name: '请选择产品分类' }).click()
  await fill(page, '请输入分类名称', '柚子')
  await page.getByRole('button', { name: '柚子' }).click()
  await tap(page, '确定')
  await fill(page, '请输入采购数量', '500')
  await page.getByRole('button', { name: '请选择采购周期' }).click()
  await page.getByRole('option', { name: '每周' }).click()
  await page.getByRole('button', { name: '请选择收货地' }).click()
  for (const region of ['云禾省', '岚浦市', '漪邑县'])
    await page.getByText(region, { exact: true }).last().click()
  await tap(page, '保存')
  await see(page, '可在“我的-采购需求”里查看')
  await tap(page, '我的')
  await tap(page, /^采购需求/)
  const lead = top(page).locator('article', { hasText: wanted })
  await expect(lead).toContainText('500斤')
  await lead.getByRole('button', { name: /^匹配\d+条$/ }).click()
  const match = top(page).locator('article').first()
  await expect(match).toContainText('柚')
  await match.getByRole('button').click()
  await expect(page.getByRole('button', { name: '立即咨询' })).toBeVisible()
})

test('a visitor narrows the hall, keeps a lead after his login, and goes on to another', async ({
  page,
}) => {
  await page.goto('/#/pages/farmProductSupplyAndSales/home/index')
  await tap(page, /^供应大厅/)
  await tap(page, '筛选')
  await page.getByRole('button', { name: '销量' }).click()
  await fill(page, '请输入最低价格', '100')
  await page.getByRole('button', { name: '确定' }).click()
  await expect(top(page).locator('article').first()).toContainText('绿茶')
  await page.goBack()

  await tap(page, /^采购大厅/)
  await fill(page, '搜索产品名称', '黄桃')
  await tap(page, '搜索')
  await expect(top(page).locator('article').first()).toContainText('黄桃')
  await top(page).locator('article button').first().click()
  await tap(page, '收藏')
  const phone = '13955667788'
  await loginOf(page.request, phone)
  await tap(page, '短信验证码登录')
  await fill(page, '请输入手机号', phone)
  await expect(page.getByAltText('图形验证码')).toBeVisible()
  await fill(page, '请输入图形验证码', '123456')
  await fill(page, '动态密码', '123456')
  await page.getByRole('checkbox').click()
  await tap(page, '登录')
  await expect(page).toHaveURL(/purchaseDetail$/)
  await tap(page, '收藏')
  await expect(top(page).getByRole('button', { name: '已收藏' })).toBeVisible()

  // The next lead takes the place of this one: it isn't kept yet, and "back" leads to the list.
  await top(page).locator('article button').first().click()
  await expect(top(page).getByRole('button', { name: '收藏', exact: true })).toBeVisible()
  await page.goBack()
  await expect(page).toHaveURL(/purchaseList$/)
})
