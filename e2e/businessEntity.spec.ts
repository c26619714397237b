import { logIn } from './login'
import { expect, type Page, test } from './world'

const tap = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).last().click()

test('an owner changes to another entity, and edits its homepage and a register', async ({
  page,
}) => {
  await logIn(page, '13800000003')
  await page.goto('/#/pages/businessEntity/home/index?isActive=4')
  const name = page.getByRole('heading', { level: 2 }).first()
  await expect(name).toHaveText('青禾溪谷种植专业合作社')
  await tap(page, '切换')
  await tap(page, /萱浦谷家家庭农场/)
  await expect(name).toHaveText('萱浦谷家家庭农场')

  await tap(page, '编辑主页')
  const contact = `谷7`
  await page.getByPlaceholder('请输入联系人').fill(contact)
  await tap(page, '保存')
  await expect(page.getByText('编辑成功!')).toBeVisible()
  await expect(page.getByText(`联系人:${contact}`)).toBeVisible()

  await tap(page, '技术服务')
  await tap(page, '添加')
  const service = `修枝 50%&a=b?+#7`
  await page.getByPlaceholder('请输入技术服务名称').fill(service)
  await page.getByPlaceholder('请输入专家名称').fill('谷老师')
  await tap(page, '保存')
  await expect(page.getByText('专家电话必须填写')).toBeVisible()
  await page.getByPlaceholder('请输入专家电话').fill('13800000003')
  await tap(page, '保存')

  await page.getByRole('button', { name: service }).click()
  await page.getByPlaceholder('请输入专家名称').fill('谷专家')
  await tap(page, '保存')
  await page.getByPlaceholder('请输入技术服务/联系专家搜索').fill(service)
  await page.keyboard.press('Enter')
  await expect(page.locator('article')).toHaveCount(1)
  await expect(page.locator('article')).toContainText('谷专家')
  await tap(page, '删除')
  await expect(page.getByText('删除后无法恢复')).toBeVisible()
  await tap(page, '删除')
  await expect(page.locator('article')).toHaveCount(0)
})
