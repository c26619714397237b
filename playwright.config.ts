import { defineConfig } from '@playwright/test'
import { browserPath, phone, quietBrowser } from './scripts/browser.ts'

// As the phones below: journeys compare what they type with what records tell.
process.env.TZ = 'Asia/Shanghai'

const { reducedMotion, ...pageOptions } = phone

/** Journeys walk through the built app, as a phone shows it, against the stand-in platform. */
export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/buildServer.ts',
  outputDir: 'test-results',
  fullyParallel: true,
  workers: '75%',
  forbidOnly: !!process.env.CI,
  retries: process.env.CI ? 2 : 0,
  // A slow machine is no fault of the app.
  timeout: 120_000,
  expect: { timeout: 30_000 },
  reporter: 'list',
  projects: [
    { name: 'journeys', testIgnore: '**/everyPage.spec.ts' },
    // Last, for it fills what time the journeys leave. What a page cannot bear, it bears no better again.
    { name: 'every page', testMatch: '**/everyPage.spec.ts', retries: 0 },
  ],
  use: {
    ...pageOptions,
    contextOptions: { reducedMotion },
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: browserPath(), args: quietBrowser },
  },
})
