import { expect, type Page } from '@playwright/test'
import { type BuiltPage, builtPages } from './pageTable'
import type { Replies } from './replies'
import { settle } from './settle'
import { visitorTest as test } from './visitorTest'

const pages = await builtPages()
const shakes: Replies[] = ['full', 'foreign', 'sparse', 'empty', 'nothing', 'failed', 'silent']

/**
 * Replies with which the test really goes back. This loads another page, so with the others it only looks for the
 * button.
 */
const leaves: Replies[] = ['full', 'failed']

test('every built page has a row in e2e/pages', () => {
  expect(pages.filter(({ row }) => !row).map(({ route }) => route)).toEqual([])
})

for (const built of pages)
  test(`${built.route} bears whatever the server says`, async ({ visitor }) => {
    const faults: string[] = []
    const lines: string[] = []
    for (const replies of shakes) {
      faults.push(
        ...(await visitor.visit(built, replies, (page) => faultsOf(page, built, replies, lines))),
      )
    }
    expect(faults).toEqual([])
  })

/** Lines of a countdown, which change between visits. Each part may be on its own line. */
const countdown = /天\s*\d+:\d+:\d+|\d+ 秒|^\d+ ?[天时分]$/
const again = /重试|刷新|重新加载/
/** Buttons that go back, or that close a dialog over the page first. */
const back = /返回|以后再说|确认|确定/

/** Runs inside the page: a locator would inject its own library into each of some 2,000 documents. */
function readPage() {
  const shown = (element: Element) => element.checkVisibility({ visibilityProperty: true })
  const buttons = [...document.querySelectorAll<HTMLElement>('button, [role=button]')]
    .filter((button) => shown(button) && !button.closest('[aria-hidden=true], [inert]'))
    .map((button) => button.ariaLabel ?? button.innerText)
  const opened = [...document.querySelectorAll<HTMLElement>('.page:not(.covered)')].at(-1)
  const fields = opened?.querySelectorAll<HTMLInputElement | HTMLTextAreaElement>('input, textarea')
  const text = [opened?.innerText, ...[...(fields ?? [])].map(({ value }) => value)].join('\n')
  const isBelow = (element: Element | null | undefined) =>
    !!element && element.getBoundingClientRect().top > innerHeight
  const turning = document.getAnimations().find(({ effect }) => {
    const { target } = effect as KeyframeEffect
    return effect!.getComputedTiming().iterations === Infinity && isBelow(target)
  })
  return { text, buttons, asked: window.serverCalls.asked, turns: !!turning }
}

/** Returns the problems that a user would have with the page. */
async function faultsOf(
  page: Page,
  { route, tab, row }: BuiltPage,
  replies: Replies,
  lines: string[],
) {
  const faults: string[] = []
  const waits = await settle(page, 15_000)
  if (waits) faults.push(`waits for ${waits}`)

  let seen = await page.evaluate(readPage)
  const missing = () => lines.filter((line) => !seen.text.includes(line))
  // Both may change late: a map requests its markers when it stops moving, and a spinner stops when the browser reports
  // that it is off-screen.
  const isEarly = () => seen.turns || (replies === 'foreign' && missing().length)
  for (let tries = 0; isEarly() && tries < 50; tries++) {
    await page.waitForTimeout(100)
    seen = await page.evaluate(readPage)
  }
  const { text, buttons, asked, turns } = seen
  if (turns) faults.push('turns a ring that nobody sees')
  const odd = /.{0,20}(\bnull\b|undefined|NaN|Invalid Date|\[object).{0,20}/.exec(text)
  if (odd) faults.push(`shows ${odd[0]}`)
  if (replies === 'full') lines.push(...text.split('\n').filter((line) => !countdown.test(line)))
  if (replies === 'foreign' && missing().length)
    faults.push(`lacks ${missing().join(' | ').slice(0, 200)}`)

  if (replies === 'full' && text.includes('内容不存在')) faults.push('does not find its record')

  const unanswered = replies === 'failed' || replies === 'silent'
  if (unanswered && asked && !row?.servesWithoutServer && !buttons.some((name) => again.test(name)))
    faults.push('offers no other try')
  const mayFail = unanswered || replies === 'nothing' || (replies === 'empty' && row?.needsRows)
  if (!mayFail && /重试|加载失败/.test(text)) faults.push('tells of a failure where there was none')

  if (tab || row?.standsAlone) return faults
  if (!leaves.includes(replies)) {
    if (!buttons.some((name) => back.test(name))) faults.push('shows no way back')
    return faults
  }
  // Closes the dialog that the page may show first, which may already navigate on.
  const told = page.getByRole('dialog').getByRole('button', { name: '确定' })
  if (await told.isVisible()) await told.click()
  const wayBack = page.getByRole('button', { name: back }).first()
  await wayBack.click({ timeout: 10_000 }).catch(() => undefined)
  await page
    .waitForURL(({ hash }) => hash.split('?')[0] !== `#/${route}`, {
      waitUntil: 'commit',
      timeout: 15_000,
    })
    .catch(() => faults.push('has no way back'))
  return faults
}
