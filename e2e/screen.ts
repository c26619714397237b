import { expect, type Page } from '@playwright/test'

/** Those beneath it live on, and for a moment a page and the one that replaces it stand side by side. */
const topPage = '.page:not(.covered):not([data-moves])'

/** The page that the user sees, once it has come to rest, with the sheets that it has opened. */
export const top = (page: Page) => page.locator(topPage)

/** With the messages and questions that lie over all pages. */
const screen = (page: Page) => page.locator(`${topPage}, .pages ~ *`)

/** Taps the last button of that name: what lies above comes after what it covers. */
export const tap = (page: Page, name: string | RegExp) =>
  screen(page).getByRole('button', { name, exact: true }).last().click()

/** Waits for a question or a sheet, where the page below has a button of the same name. */
export const answer = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name, exact: true }).click()

/** What a page, a message or a question says, once. */
export const see = (page: Page, words: string | RegExp) =>
  expect(screen(page).getByText(words)).toBeVisible()

/** Writes into the field that shows this prompt. */
export const fill = (page: Page, prompt: string, text: string) =>
  top(page).getByPlaceholder(prompt).fill(text)
