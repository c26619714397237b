import { expect, type Page, test } from '@playwright/test'
import { type BuiltPage, builtPages, groupBy } from './pageTable'
import type { Replies } from './replies'
import { settle } from './settle'
import { visitPages } from './visitPages'

const pages = await builtPages()
const shakes: Replies[] = ['failed', 'nothing', 'empty', 'sparse', 'silent']

test('every built page has a row in e2e/pages', () => {
  expect(pages.filter(({ row }) => !row).map(({ route }) => route)).toEqual([])
})

for (const [name, ofPackage] of groupBy(pages, (page) => page.package))
  for (const replies of shakes)
    test(`the pages of ${name} bear replies that are ${replies}`, async ({ browser, baseURL }) => {
      test.setTimeout(20_000 + ofPackage.length * 5000)
      const visit = { address: baseURL ?? '', replies, hurried: true }
      const faults = await visitPages(browser, ofPackage, visit, (page, built) =>
        faultsOf(page, built, replies),
      )
      expect(faults).toEqual([])
    })

/** What a user could not bear about the page as it stands there. */
async function faultsOf(page: Page, { route, tab, row }: BuiltPage, replies: Replies) {
  const faults: string[] = []
  const waits = await settle(page, 15_000)
  if (waits) faults.push(`waits for ${waits}`)

  const text = await page.locator('.page:not(.covered)').last().innerText()
  const odd = /.{0,20}(\bnull\b|undefined|NaN|Invalid Date|\[object).{0,20}/.exec(text)
  if (odd) faults.push(`shows ${odd[0]}`)

  const failed = replies === 'failed' || replies === 'silent'
  const asked = await page.evaluate(() => window.serverCalls.asked)
  const again = page.getByRole('button', { name: /重试|刷新|重新加载/ })
  if (failed && asked && !row?.servesWithoutServer && !(await again.first().isVisible()))
    faults.push('offers no other try')

  if (!tab && !row?.standsAlone) {
    // What the page has to tell comes first, and may lead on by itself.
    const told = page.getByRole('dialog').getByRole('button', { name: '确定' })
    if (await told.isVisible()) await told.click()
    const back = page.getByRole('button', { name: /返回|以后再说|确认/ }).first()
    await back.click({ timeout: 10_000 }).catch(() => undefined)
    await expect(page)
      .not.toHaveURL(new RegExp(`${route}$`))
      .catch(() => faults.push('has no way back'))
  }
  return faults
}
