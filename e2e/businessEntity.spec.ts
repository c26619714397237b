import { logIn } from './login'
import { card, expectText, fill, tap, tapInDialog } from './screen'
import { expect, test } from './world'

test('an owner switches to another entity, and edits its homepage and technical services', async ({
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
  await fill(page, '请输入联系人', contact)
  await tap(page, '保存')
  await expectText(page, '编辑成功!')
  await expectText(page, `联系人:${contact}`)

  await tap(page, '技术服务')
  await tap(page, '添加')
  const service = `修枝 50%&a=b?+#7`
  await fill(page, '请输入技术服务名称', service)
  await fill(page, '请输入专家名称', '谷老师')
  await tap(page, '保存')
  await expectText(page, '专家电话必须填写')
  await fill(page, '请输入专家电话', '13800000003')
  await tap(page, '保存')

  await card(page, service).getByRole('button').first().click()
  await fill(page, '请输入专家名称', '谷专家')
  await tap(page, '保存')
  await fill(page, '请输入技术服务/联系专家搜索', service)
  await page.keyboard.press('Enter')
  await expect(card(page)).toHaveCount(1)
  await expect(card(page)).toContainText('谷专家')
  await tap(page, '删除')
  await expectText(page, '删除后无法恢复')
  await tapInDialog(page, '删除')
  await expect(card(page)).toHaveCount(0)
})
