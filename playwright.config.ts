import { defineConfig } from '@playwright/test'
import { browserPath, phone, quietBrowser } from './scripts/browser.ts'

const port = 5199
const { reducedMotion, ...pageOptions } = phone

/** Journeys walk through the built app, as a phone shows it, against the stand-in platform. */
export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results',
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  retries: process.env.CI ? 2 : 0,
  // A slow machine is no fault of the app.
  timeout: 90_000,
  expect: { timeout: 15_000 },
  reporter: 'list',
  webServer: {
    command: 'npm run serve',
    env: {
      PORT: String(port),
      FENVALE_SMS_CODE: '123456',
      FENVALE_REVIEW_SECONDS: '3',
      FENVALE_BIDDING_SECONDS: '30',
    },
    port,
  },
  use: {
    baseURL: `http://localhost:${port}`,
    ...pageOptions,
    contextOptions: { reducedMotion },
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: browserPath(), args: quietBrowser },
  },
})
