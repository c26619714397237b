import { logIn } from './login'
import { card, expectText, tap } from './screen'
import { expect, test } from './world'

test('a page keeps its query after a reload, and back returns to the previous page', async ({
  page,
}) => {
  await page.goto('/#/pages/homePage/ArticleList/index?id=1')
  await expect(page.getByRole('heading', { name: '媒体聚焦' })).toBeVisible()
  await expect(page).toHaveURL(/ArticleList\/index$/)
  await card(page).or(page.locator('.article')).first().click()
  await expectText(page, '来源：')

  await page.reload()
  await expectText(page, '来源：')
  await page.goBack()
  await expect(page.getByRole('heading', { name: '媒体聚焦' })).toBeVisible()

  // This page was opened by its URL and has no page below it, so "back" navigates to the home tab.
  await tap(page, '返回')
  await expect(page.getByRole('button', { name: '首页' })).toBeVisible()
})

test('back first closes an image preview, then returns to the list at its old scroll position', async ({
  browser,
}) => {
  // With animations, to test that a quick second tap doesn't hit the back button of the page that appears.
  const page = await browser.newPage({ reducedMotion: 'no-preference' })
  await page.goto('/')
  await page.goto('/#/pages/homePage/ArticleList/index?id=1')
  const row = page.locator('.article').last()
  await row.scrollIntoViewIfNeeded()
  const initialBox = await row.boundingBox()
  await row.click()

  await page.locator('.rich-text img').click()
  await expect(page.locator('.van-image-preview')).toBeVisible()
  await page.goBack()
  await expect(page.locator('.van-image-preview')).toBeHidden()
  await expectText(page, '来源：')

  await tap(page, '返回')
  await page.mouse.click(20, 20)
  await expect(page.getByText('来源：')).toHaveCount(0)
  await expect(page.getByRole('heading', { name: '媒体聚焦' })).toBeVisible()
  expect(await row.boundingBox()).toEqual(initialBox)
  await page.close()
})

test('after a logout in another browser tab, back leaves the app and opens no page of the previous user', async ({
  page,
}) => {
  await logIn(page, '13800000002')
  await page.goto('/#/pages/homePage/ArticleList/index?id=1')
  await page.locator('.article').first().click()
  await expectText(page, '来源：')
  await page.evaluate(() => {
    localStorage.clear()
    dispatchEvent(new Event('storage'))
  })
  await expect(page.getByRole('button', { name: '首页' })).toBeVisible()
  await page.goBack()
  // `logIn` opened this page before the app.
  await expect(page).toHaveURL(/tooOld/)
})

test('an unknown route shows an error message', async ({ page }) => {
  await page.goto('/#/pages/nowhere')
  await expectText(page, '没有找到这个页面')
})
