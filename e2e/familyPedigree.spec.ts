import { logIn } from './login'
import { card, choose, expectText, fill, tap, tapInDialog, top } from './screen'
import { expect, type Page, test } from './world'

const homePath = '/#/pages/familyPedigree/home/index'
const person = (page: Page, name: string) => top(page).locator('.person', { hasText: name })

/** Adds a relative of `relatedPerson` to the family tree, and waits until the tree shows the new person. */
async function addRelative(
  page: Page,
  relatedPerson: string,
  relative: string,
  lastName: string,
  firstName: string,
) {
  await person(page, relatedPerson).click()
  await tap(page, relative)
  await saveNewPerson(page, lastName, firstName)
}

async function saveNewPerson(page: Page, lastName: string, firstName: string) {
  await expect(page.getByRole('heading', { name: '新增族员' })).toBeVisible()
  await fill(page, '请输入姓', lastName)
  await fill(page, '请输入名', firstName)
  await tap(page, '保存')
  await expect(person(page, lastName + firstName)).toBeVisible()
}

test('a user creates a pedigree with a family tree, and a collaborator adds a person', async ({
  page,
}) => {
  const pedigree = '闻人家谱'
  await logIn(page, '13800000001')
  await page.goto(homePath)
  await tap(page, '族谱广场')
  await tap(page, '建谱')
  await fill(page, '请输入姓氏', '闻人')
  await fill(page, '请输入族谱名', pedigree)
  await choose(page, '请选择地区', '云禾省', '岚浦市', '漪邑县')
  await tap(page, '保存')
  await card(page, pedigree).click()

  await tap(page, '查看树谱')
  await tap(page, '添加第一位族员')
  await saveNewPerson(page, '闻人', '守田')
  await expect(person(page, '闻人守田')).toContainText('始祖')
  await addRelative(page, '闻人守田', '添加父亲', '闻人', '开山')
  await expect(person(page, '闻人开山')).toContainText('始祖')
  await expect(person(page, '闻人守田')).toContainText('第二世')
  await addRelative(page, '闻人开山', '添加配偶', '柳', '月娥')
  // A child that is added to the wife also becomes her husband's child.
  await addRelative(page, '柳月娥', '添加女儿', '闻人', '春桃')
  await expect(person(page, '闻人春桃')).toContainText('次女')
  await addRelative(page, '闻人守田', '添加兄弟', '闻人', '守山')
  await person(page, '闻人开山').click()
  await tap(page, '删除')
  await expectText(page, '只能从最后一代进行删除')
  await page.goBack()
  await expect(page.getByRole('button', { name: '编辑信息' })).toBeHidden()
  await tap(page, '返回')

  await expectText(page, '族员数：5')
  await tap(page, '管理')
  await tap(page, '协作人员')
  await tap(page, '添加协作')
  await fill(page, '请输入平台手机号搜索', '13800000002')
  await tap(page, '搜索')
  await tap(page, '添加协作')
  await tapInDialog(page, '确认')
  await expectText(page, '添加成功')
  await expectText(page, '13800000002')

  await logIn(page, '13800000002')
  await page.goto(homePath)
  await tap(page, '我的')
  const sharedPedigree = card(page, pedigree)
  await expect(sharedPedigree).toContainText('协作')
  await sharedPedigree.click()
  await tap(page, '管理')
  await tap(page, '编辑族谱')
  await expectText(page, '您没有权限')
  await tap(page, '添加族员')
  await addRelative(page, '闻人守山', '添加儿子', '闻人', '新禾')
  await expect(person(page, '闻人新禾')).toContainText('长子')
})
