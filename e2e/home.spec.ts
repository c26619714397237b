import type { Route } from '@playwright/test'
import { logIn, logInWithPassword } from './login'
import { card, expectText, tap } from './screen'
import { expect, test } from './world'

test('the home tab opens its pages, and hosted pages and the "我的" tab use the login', async ({
  page,
}) => {
  await page.goto('/')
  await expectText(page, /^\S+市$/)

  await tap(page, '涉农智能硬件')
  await expect(page.getByRole('heading', { name: '涉农智能硬件' })).toBeInViewport()

  await tap(page, /^宅基地申请/)
  await expectText(page, '宅基地申请即将开放，敬请期待')

  const loginPrompt = page.getByText('您还未登录,是否登录？')
  await tap(page, /^村账公开/)
  await expect(loginPrompt).toBeVisible()
  await tap(page, '暂不')
  await expect(loginPrompt).toBeHidden()

  const video = page.locator('video')
  await expect(video).toBeVisible()
  await tap(page, '关闭短片')
  await expect(video).toHaveCount(0)

  await tap(page, /^媒体聚焦/)
  await page.locator('.article').first().click()
  await expectText(page, '来源：')
  await page.goBack()
  await page.goBack()

  await tap(page, '春耕补贴开始申报')
  await expect(loginPrompt).toBeVisible()
  await tap(page, '登录')
  await logInWithPassword(page, '13800000003')
  await expectText(page, '登录成功')

  // The hosted page shows the parameters that it received.
  await tap(page, /^村账公开/)
  const hostedPage = page.frameLocator('iframe')
  await expect(hostedPage.getByRole('heading', { name: '村账公开' })).toBeVisible()
  await expect(hostedPage.getByText('token')).toBeVisible()
  await tap(page, '返回')

  await tap(page, /^我的农场/)
  await expect(page).toHaveURL(/farmManage\/index$/)
  await page.goBack()

  await tap(page, '我的')
  await expectText(page, '认证通过')
  await tap(page, '立即邀请')
  await tap(page, '保存图片')
  await expectText(page, '已保存至系统相册')

  // The user logs out in another tab.
  await page.evaluate(() => {
    localStorage.clear()
    dispatchEvent(new Event('storage'))
  })
  await expectText(page, '立即登录')
})

test.describe('with animations', () => {
  test.use({ contextOptions: { reducedMotion: 'no-preference' } })

  test('on the home tab, a tap opens a page whose files are still loading, and back returns to the tab', async ({
    page,
  }) => {
    // Only some accounts, such as this one, may open the soil census ("土壤普查").
    await logIn(page, '13800000007')
    for (const name of [/^返乡创业/, /^土壤普查/, /^农技课堂/]) {
      await page.goto('/')
      // Taps immediately, while the pages' files are still loading.
      await tap(page, name)
      await expect(page).not.toHaveURL(/homePage/)
      await tap(page, '返回')
      await expect(page).toHaveURL(/homePage\/index\/index$/)
      await tap(page, '我的')
      await expect(page).toHaveURL(/homeUser\/user$/)
    }
  })

  test('a banner keeps loading while other banners are shown', async ({ page }) => {
    await page.route(/banners.*jpg/, () => {})
    await page.goto('/')
    const banner = page.getByRole('button', { name: '春耕补贴开始申报' }).locator('img')
    await expect(banner).toHaveAttribute('src')
    for (const name of ['当季鲜果产地直供', '随手拍下家乡的美', '一周农业要闻']) {
      await page.clock.fastForward(4000)
      await expect(page.getByRole('button', { name })).toBeInViewport({ ratio: 0.9 })
    }
    // Checked only once: a stopped banner would load again as soon as it is visible.
    expect(await banner.getAttribute('src')).toBeTruthy()
  })
})

test('photos load two at a time, and none on a covered page, so that requests find a free connection', async ({
  page,
}) => {
  const photoPattern = /showFile.*jpg/
  const waitingRoutes: Route[] = []
  await page.route(photoPattern, (route) => void waitingRoutes.push(route))
  await page.goto('/#/pages/farmProductSupplyAndSales/home/supplyList')
  const loadingPhotos = page.locator('img[src*=showFile]')
  await expect(loadingPhotos).toHaveCount(2)
  await card(page).first().click()
  await expectText(page, '产品介绍')
  await expect(loadingPhotos).toHaveCount(2)

  await page.unroute(photoPattern)
  // Ignores errors for requests that the app has aborted.
  for (const route of waitingRoutes) route.continue().catch(() => undefined)
  await page.goBack()
  const photo = card(page).locator('img').first()
  await expect
    .poll(() => photo.evaluate((image: HTMLImageElement) => image.naturalWidth))
    .toBeGreaterThan(0)
})
