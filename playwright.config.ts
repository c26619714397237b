import { defineConfig } from '@playwright/test'
import { browserPath, phoneOptions, quietBrowserArgs } from './scripts/browser.ts'

// Same time zone as the simulated phones, because tests compare their own times with those in records.
process.env.TZ = 'Asia/Shanghai'

const { reducedMotion, ...pageOptions } = phoneOptions

/** End-to-end tests use the built app with the settings of a phone, and the mock server. */
export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/buildServer.ts',
  outputDir: 'test-results',
  fullyParallel: true,
  workers: '100%',
  forbidOnly: !!process.env.CI,
  retries: process.env.CI ? 2 : 0,
  // Long timeouts, so that tests don't fail on a slow machine.
  timeout: 120_000,
  expect: { timeout: 30_000 },
  reporter: 'list',
  projects: [
    { name: 'journeys', testIgnore: '**/everyPage.spec.ts' },
    // Comes last, to use workers that the other tests leave idle. No retries, because the same failure would repeat.
    { name: 'every page', testMatch: '**/everyPage.spec.ts', retries: 0 },
  ],
  use: {
    ...pageOptions,
    contextOptions: { reducedMotion },
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: browserPath(), args: quietBrowserArgs },
  },
})
