import { expect, type FileChooser, type Locator, type Page } from '@playwright/test'

/** Those beneath it live on, and for a moment a page and the one that replaces it stand side by side. */
const topPage = '.page:not(.covered):not([data-moves])'

/** The page that the user sees, once it has come to rest, with the sheets that it has opened. */
export const top = (page: Page) => page.locator(topPage)

/** With the messages and questions that lie over all pages. */
const screen = (page: Page) => page.locator(`${topPage}, .pages ~ *`)

/** The last one of that name: what lies above comes after what it covers. */
export const button = (page: Page, name: string | RegExp) =>
  screen(page).getByRole('button', { name, exact: true }).last()

export const tap = (page: Page, name: string | RegExp) => button(page, name).click()

/** Waits for a question or a sheet, where the page below has a button of the same name. */
export const answer = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name, exact: true }).click()

/** Words that stand there once: on the page, or in a message or a question over it. */
export const see = (page: Page, words: string | RegExp) =>
  expect(screen(page).getByText(words)).toBeVisible()

/** An entry of a list, by words that stand on it. */
export const card = (page: Page, words?: string | RegExp) =>
  top(page).locator('article', { hasText: words })

/** Writes into the field that shows this prompt. */
export const fill = (page: Page, prompt: string, text: string) =>
  top(page).getByPlaceholder(prompt).fill(text)

/** A form's row, by its label. */
export const row = (page: Page, label: string) =>
  top(page)
    .locator('.van-field')
    .filter({ has: page.getByText(label, { exact: true }) })

/** Opens a form's row that leads to choices, or a menu over a list, by a part of its name. Cards may have it, too. */
export const openField = (page: Page, name: string) =>
  top(page).getByRole('button', { name }).and(page.locator(':not(article *)')).last().click()

/** Takes one choice after the other, as each leads to the next. */
export async function choose(page: Page, field: string, ...choices: string[]) {
  await openField(page, field)
  for (const name of choices)
    await top(page).getByRole('option', { name, exact: true }).last().click()
}

/** Takes what the wheels stand on: a day, or a day and then a time. */
export async function takeTime(page: Page, field: string) {
  await openField(page, field)
  const next = button(page, '下一步')
  const confirm = button(page, '确认')
  await expect(next.or(confirm)).toBeVisible()
  if (await next.isVisible()) await next.click()
  await confirm.click()
  await expect(confirm).toBeHidden()
}

type Files = Parameters<FileChooser['setFiles']>[0]

/** Taps what opens the phone's album, camera or files, which gives a photo or what is named. */
export async function attach(page: Page, name: string | RegExp, files: Files = 'docs/home.png') {
  const chooser = page.waitForEvent('filechooser')
  await tap(page, name)
  await (await chooser).setFiles(files)
}

/** Adds a photo from the album, or what is named, to those that a form holds. */
export async function addPhoto(page: Page, files?: Files) {
  await tap(page, /^(添加照片|照片或视频)/)
  await attach(page, '相册', files)
}

/** No file is on its way any more, and none was lost. */
export const uploaded = (page: Page) =>
  expect(top(page).getByText(/等待上传|上传中|上传失败/)).toHaveCount(0)

/** The place of a mark on a map, once the map has come to its own. */
export async function restingBox(mark: Locator) {
  for (let before = ''; ;) {
    const box = await mark.boundingBox()
    const now = JSON.stringify(box)
    if (box && now === before) return box
    before = now
    await mark.page().waitForTimeout(200)
  }
}

export async function tapMark(mark: Locator) {
  const { x, y, width, height } = await restingBox(mark)
  await mark.page().touchscreen.tap(x + width / 2, y + height / 2)
}

/** Taps the corners of a shape on a map. Two quick taps would be one double tap. */
export async function tapCorners(page: Page, ...corners: [x: number, y: number][]) {
  for (const [x, y] of corners) {
    await page.touchscreen.tap(x, y)
    await page.clock.fastForward(400)
  }
}

export async function sign(page: Page) {
  const { x, y } = (await top(page)
    .getByRole('img', { name: /^签名区域/ })
    .boundingBox())!
  await page.mouse.move(x + 40, y + 40)
  await page.mouse.down()
  await page.mouse.move(x + 140, y + 90, { steps: 8 })
  await page.mouse.up()
}
