import { expect, type Page } from '@playwright/test'
import { type BuiltPage, builtPages } from './pageTable'
import type { ReplyMode } from './replies'
import { visitorTest as test } from './visitorTest'
import { waitUntilIdle } from './waitUntilIdle'

const pages = await builtPages()
const replyModes: ReplyMode[] = [
  'full',
  'foreign',
  'sparse',
  'empty',
  'nothing',
  'failed',
  'silent',
]

/**
 * Reply modes in which the test taps the back button. In the others it only checks that there is one, because going
 * back takes the time to load another page.
 */
const backTestModes: ReplyMode[] = ['full', 'failed']

test('every page of the app has a row in e2e/pages', () => {
  expect(pages.filter(({ row }) => !row).map(({ route }) => route)).toEqual([])
})

for (const builtPage of pages)
  test(`${builtPage.route} handles incomplete data, failed requests and missing responses`, async ({
    visitor,
  }) => {
    const allProblems: string[] = []
    const expectedLines: string[] = []
    for (const replies of replyModes) {
      allProblems.push(
        ...(await visitor.visit(builtPage, replies, (page) =>
          findProblems(page, builtPage, replies, expectedLines),
        )),
      )
    }
    expect(allProblems).toEqual([])
  })

/** Matches lines of a countdown, which change between visits. Each part of a countdown may be on its own line. */
const countdownPattern = /天\s*\d+:\d+:\d+|\d+ 秒|^\d+ ?[天时分]$/
const retryPattern = /重试|刷新|重新加载/
/** Names of buttons that go back, or that close a dialog over the page first. */
const backPattern = /返回|以后再说|确认|确定/

/**
 * Returns the page's text and button names, its number of requests, and whether an endless animation runs below the
 * screen. Runs inside the page, because locators would inject Playwright's library into each of some 2,000 documents.
 */
function readPage() {
  const isVisible = (element: Element) => element.checkVisibility({ visibilityProperty: true })
  const buttons = [...document.querySelectorAll<HTMLElement>('button, [role=button]')]
    .filter((button) => isVisible(button) && !button.closest('[aria-hidden=true], [inert]'))
    .map((button) => button.ariaLabel ?? button.innerText)
  const topPage = [...document.querySelectorAll<HTMLElement>('.page:not(.covered)')].at(-1)
  const fields = topPage?.querySelectorAll<HTMLInputElement | HTMLTextAreaElement>(
    'input, textarea',
  )
  const text = [topPage?.innerText, ...[...(fields ?? [])].map(({ value }) => value)].join('\n')
  const isBelow = (element: Element | null | undefined) =>
    !!element && element.getBoundingClientRect().top > innerHeight
  const hiddenAnimation = document.getAnimations().find(({ effect }) => {
    const { target } = effect as KeyframeEffect
    return effect!.getComputedTiming().iterations === Infinity && isBelow(target)
  })
  return {
    text,
    buttons,
    requestCount: window.serverCalls.requestCount,
    hasHiddenAnimation: !!hiddenAnimation,
  }
}

/** Returns the problems that a user would notice on the page. */
async function findProblems(
  page: Page,
  { route, tab, row }: BuiltPage,
  replies: ReplyMode,
  expectedLines: string[],
) {
  const pageProblems: string[] = []
  const pendingWork = await waitUntilIdle(page, 15_000)
  if (pendingWork) pageProblems.push(`waits for ${pendingWork}`)

  let pageContent = await page.evaluate(readPage)
  const missingLines = () => expectedLines.filter((line) => !pageContent.text.includes(line))
  const hasNoData = replies === 'failed' || replies === 'silent'
  const lacksRetry = () =>
    hasNoData &&
    !!pageContent.requestCount &&
    !row?.worksWithoutServer &&
    !pageContent.buttons.some((name) => retryPattern.test(name))
  // Texts and spinners may change late: a map requests its markers after it stops moving, and a spinner outside the
  // screen stops only after a short delay.
  const mayStillChange = () =>
    pageContent.hasHiddenAnimation ||
    lacksRetry() ||
    (replies === 'foreign' && missingLines().length)
  for (let checkCount = 0; mayStillChange() && checkCount < 50; checkCount++) {
    await page.waitForTimeout(100)
    pageContent = await page.evaluate(readPage)
  }
  const { text, buttons, hasHiddenAnimation } = pageContent
  if (hasHiddenAnimation) pageProblems.push('runs an endless animation below the screen')
  const invalidText = /.{0,20}(\bnull\b|undefined|NaN|Invalid Date|\[object).{0,20}/.exec(text)
  if (invalidText) pageProblems.push(`shows ${invalidText[0]}`)
  if (replies === 'full')
    expectedLines.push(...text.split('\n').filter((line) => !countdownPattern.test(line)))
  if (replies === 'foreign' && missingLines().length)
    pageProblems.push(`lacks ${missingLines().join(' | ').slice(0, 200)}`)

  if (replies === 'full' && text.includes('内容不存在'))
    pageProblems.push('does not find its record')

  if (lacksRetry()) pageProblems.push('offers no retry after a failed request')
  const mayFail = hasNoData || replies === 'nothing' || (replies === 'empty' && row?.needsRows)
  if (!mayFail && /重试|加载失败/.test(text))
    pageProblems.push('reports a failure although no request failed')

  if (tab || row?.isStandalone) return pageProblems
  if (!backTestModes.includes(replies)) {
    if (!buttons.some((name) => backPattern.test(name))) pageProblems.push('has no back button')
    return pageProblems
  }
  // Closes a dialog that the page may show first. Closing it may already navigate.
  const noticeButton = page.getByRole('dialog').getByRole('button', { name: '确定' })
  if (await noticeButton.isVisible()) await noticeButton.click()
  const backButton = page.getByRole('button', { name: backPattern }).first()
  await backButton.click({ timeout: 10_000 }).catch(() => undefined)
  await page
    .waitForURL(({ hash }) => hash.split('?')[0] !== `#/${route}`, {
      waitUntil: 'commit',
      timeout: 15_000,
    })
    .catch(() => pageProblems.push('stays open after a tap on the back button'))
  return pageProblems
}
