import { expect, type Page, test } from '@playwright/test'

const tap = (page: Page, name: string | RegExp) => page.getByRole('button', { name }).click()

test('the home tab tells the place, and its menu, news and banners lead on', async ({ page }) => {
  await page.goto('/')
  await expect(page.getByText(/^\S+市$/)).toBeVisible()

  await tap(page, '涉农智能硬件')
  await expect(page.getByRole('heading', { name: '涉农智能硬件' })).toBeInViewport()

  await tap(page, /^宅基地申请/)
  await expect(page.getByText('宅基地申请即将开放，敬请期待')).toBeVisible()

  const prompt = page.getByText('您还未登录,是否登录？')
  await tap(page, /^村账公开/)
  await expect(prompt).toBeVisible()
  await tap(page, '暂不')
  await expect(prompt).toBeHidden()

  await tap(page, /^媒体聚焦/)
  await page.locator('.article').first().click()
  await expect(page.getByText('来源：')).toBeVisible()
  await page.goBack()
  await page.goBack()

  await tap(page, '春耕补贴开始申报')
  await expect(prompt).toBeVisible()
  await tap(page, '登录')
  await expect(page).toHaveURL(/login\/login/)
})
