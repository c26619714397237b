import { expect, type FileChooser, type Locator, type Page } from '@playwright/test'

/** Selects only the top page: covered pages stay in the document, and a transition shows two pages at once. */
const topPageSelector = '.page:not(.covered):not([data-moves])'

/** Returns the visible page after its transition, with the sheets that it has opened. */
export const top = (page: Page) => page.locator(topPageSelector)

/** Returns the top page, and the toasts and dialogs over all pages. */
const screen = (page: Page) => page.locator(`${topPageSelector}, .pages ~ *`)

/** Returns the last button with this name, because elements on top come later in the document. */
export const button = (page: Page, name: string | RegExp) =>
  screen(page).getByRole('button', { name, exact: true }).last()

export const tap = (page: Page, name: string | RegExp) => button(page, name).click()

/** Taps a button in a dialog or sheet, even if the page below has one with this name. */
export const tapInDialog = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name, exact: true }).click()

/** Expects the text to be visible, and to occur only once: on the page, or in a toast or dialog over it. */
export const expectText = (page: Page, expectedText: string | RegExp) =>
  expect(screen(page).getByText(expectedText)).toBeVisible()

/** Returns the cards on the page, or only those that contain `cardText`. */
export const card = (page: Page, cardText?: string | RegExp) =>
  top(page).locator('article', { hasText: cardText })

/** Fills in the field with this placeholder. */
export const fill = (page: Page, placeholderText: string, text: string) =>
  top(page).getByPlaceholder(placeholderText).fill(text)

/** Returns the form row with this label. */
export const row = (page: Page, label: string) =>
  top(page)
    .locator('.van-field')
    .filter({ has: page.getByText(label, { exact: true }) })

/** Opens a form field or a list's filter by a part of its name. Ignores cards, which may contain the same name. */
export const openField = (page: Page, name: string) =>
  top(page).getByRole('button', { name }).and(page.locator(':not(article *)')).last().click()

/** Opens a field and selects an option on each level. */
export async function choose(page: Page, field: string, ...choices: string[]) {
  await openField(page, field)
  for (const name of choices)
    await top(page).getByRole('option', { name, exact: true }).last().click()
}

/** Opens a date picker and confirms its preselected value: a day, or a day and then a time. */
export async function acceptDefaultTime(page: Page, field: string) {
  await openField(page, field)
  const nextButton = button(page, '下一步')
  const confirmButton = button(page, '确认')
  await expect(nextButton.or(confirmButton)).toBeVisible()
  if (await nextButton.isVisible()) await nextButton.click()
  await confirmButton.click()
  await expect(confirmButton).toBeHidden()
}

type Files = Parameters<FileChooser['setFiles']>[0]

/** Taps a button that opens the phone's album, camera or files, and selects `files`, by default a photo. */
export async function attach(page: Page, name: string | RegExp, files: Files = 'docs/home.png') {
  const chooser = page.waitForEvent('filechooser')
  await tap(page, name)
  await (await chooser).setFiles(files)
}

/** Adds `files` from the album to a form, by default a photo. */
export async function addPhoto(page: Page, files?: Files) {
  await tap(page, /^(添加照片|照片或视频)/)
  await attach(page, '相册', files)
}

/** Expects all uploads to end without a failure. */
export const waitForUploads = (page: Page) =>
  expect(top(page).getByText(/等待上传|上传中|上传失败/)).toHaveCount(0)

/** Returns the position of a marker on a map, once the map has stopped moving. */
export async function getStableBox(marker: Locator) {
  for (let previousBox = ''; ;) {
    const box = await marker.boundingBox()
    const currentBox = JSON.stringify(box)
    if (box && currentBox === previousBox) return box
    previousBox = currentBox
    await marker.page().waitForTimeout(200)
  }
}

export async function tapMarker(marker: Locator) {
  const { x, y, width, height } = await getStableBox(marker)
  await marker.page().touchscreen.tap(x + width / 2, y + height / 2)
}

/** Taps the vertices of a shape on a map, slowly enough to avoid double taps. */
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

/** The server handles the next request to `url`, but its response is lost. */
export const loseNextResponse = (page: Page, url: string) =>
  page.route(url, (route) => route.fetch().then(() => route.abort()), { times: 1 })
