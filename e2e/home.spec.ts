import type { Request } from '@playwright/test'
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
      // Taps at once, while the pages' files are still loading.
      await tap(page, name)
      await expect(page).not.toHaveURL(/homePage/)
      await tap(page, '返回')
      await expect(page).toHaveURL(/homePage\/index\/index$/)
      await tap(page, '我的')
      await expect(page).toHaveURL(/homeUser\/user$/)
    }
  })
})

test('photos load three at a time, and stop when the next page opens, so that requests find a free connection', async ({
  page,
}) => {
  const loadingPhotos = new Set<Request>()
  const photoPattern = /showFile.*jpg/
  const isPhoto = (request: Request) => photoPattern.test(request.url())
  page.on('request', (request) => isPhoto(request) && loadingPhotos.add(request))
  page.on('requestfailed', (request) => loadingPhotos.delete(request))
  await page.route(photoPattern, () => {})

  await page.goto('/#/pages/farmProductSupplyAndSales/home/supplyList')
  await expect.poll(() => loadingPhotos.size).toBe(3)
  const listPhotos = [...loadingPhotos]
  await card(page).first().click()
  await expectText(page, '产品介绍')
  expect(listPhotos.filter((photo) => loadingPhotos.has(photo))).toEqual([])

  await page.unroute(photoPattern)
  await page.goBack()
  await expect
    .poll(() =>
      card(page)
        .locator('img')
        .first()
        .evaluate((photo: HTMLImageElement) => photo.naturalWidth),
    )
    .toBeGreaterThan(0)
})
