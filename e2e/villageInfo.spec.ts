import { logIn, logInWithPassword } from './login'
import { card, choose, expectText, fill, tap, tapInDialog, top } from './screen'
import { expect, type Page, test } from './world'

const block = (page: Page, title: string) =>
  top(page).locator('section.block', { has: page.getByRole('heading', { name: title }) })

test('a visitor finds a village by region and name, and "back" on its pages returns to the village', async ({
  page,
}) => {
  await page.goto('/#/pages/villageInfo/home/index')
  await choose(page, '请选择区域', '云禾省', '岚浦市', '漪邑县', '楸渡乡')
  await tapInDialog(page, '确定')
  await expect(card(page, '桐塝村')).toHaveCount(0)

  await fill(page, '搜索村名称', '枫坪')
  await tap(page, '搜索')
  await expect(card(page)).toHaveCount(1)
  await card(page).click()

  // A category button filters the news. The title that belongs to the visible picture is highlighted.
  const news = block(page, '乡村动态')
  await news.getByRole('button', { name: '乡村振兴' }).click()
  await expect(news.locator('li .shown')).toContainText('机耕道')

  const posts = block(page, '供需对接')
  await posts.getByRole('button', { name: '我有需求' }).click()
  await expect(posts.getByText('想借一台小型旋耕机用两天')).toBeVisible()
  await expect(posts.getByText('自家再生稻米五百斤')).toHaveCount(0)

  await page.getByText('经营主体', { exact: true }).click()
  await expect(page.getByRole('heading', { name: '本村经营主体' })).toBeVisible()
  await page.goBack()

  // "Back" on the login page returns to the village.
  await tap(page, '我的')
  await expect(page.getByRole('heading', { name: '欢迎登录' })).toBeVisible()
  await page.goBack()
  await expect(page.getByRole('heading', { name: '乡村动态' })).toBeVisible()

  await tap(page, '我的')
  await logInWithPassword(page, '13800000002')
  await expectText(page, '春生家的稻田')
  await expectText(page, '群众邮箱')
})

test("if a part of the village's home page fails to load, the others appear, and it can be retried", async ({
  page,
}) => {
  const productsUrl = '**/getCpListByBusinessIdAndType*'
  await page.route(productsUrl, (route) => route.abort())
  await page.goto('/#/pages/villageInfo/home/index')
  await card(page).first().click()
  const failedBlock = block(page, '本村产品')
  await expect(failedBlock.getByText('加载失败')).toBeVisible()
  await expect(block(page, '产权交易').locator('.row').first()).toBeVisible()
  await page.unroute(productsUrl)
  await failedBlock.getByRole('button', { name: '重试' }).click()
  await expect(failedBlock.locator('.row')).toHaveCount(2)
})

test("back doesn't discard unsaved changes to a village, even if it skips several pages", async ({
  page,
}) => {
  await logIn(page, '13800000006')
  await page.goto('/#/pages/villageInfo/home/index')
  await card(page).first().click()
  await expect(block(page, '乡村动态')).toBeVisible()
  await page.goto('/#/pages/villageInfo/detailPage/editVillage')
  const introductionField = page.getByPlaceholder('请输入村介绍')
  await introductionField.fill('村口新修了晒谷坪。')
  await page.goBack()
  await tap(page, '继续填写')
  await expect(introductionField).toHaveValue('村口新修了晒谷坪。')

  // Going back several pages at once doesn't skip the unsaved form either.
  await page.getByText('组织成员', { exact: true }).click()
  await tap(page, '新增')
  await expect(page).toHaveURL(/addOrgnization$/)
  await page.evaluate(() => {
    history.go(-3)
  })
  await expect(page).toHaveURL(/editVillage$/)
  await page.getByText('基本信息', { exact: true }).click()

  await tap(page, '保存')
  await expectText(page, '修改成功')
  await page.goBack()
  await expectText(page, '村口新修了晒谷坪。')
})
