import type { Page } from '@playwright/test'

/**
 * The page that the user sees, once it has come to rest. Those beneath it live on, and for a moment a page
 * and the one that replaces it stand side by side.
 */
export const top = (page: Page) => page.locator('.page:not(.covered):not([data-moves])')

/** Taps the last button of that name: what lies above the page comes after it. */
export const tap = (page: Page, name: string | RegExp) =>
  top(page).getByRole('button', { name, exact: true }).last().click()

/** Answers a question that lies over the page. */
export const answer = (page: Page, name: string) =>
  page.getByRole('dialog').getByRole('button', { name, exact: true }).click()
