import { defineConfig } from '@playwright/test'
import { browserPath, quietBrowser } from './scripts/browser.ts'

const port = 5199

/** Journeys walk through the built app, as a phone shows it, against the stand-in platform. */
export default defineConfig({
  testDir: 'e2e',
  outputDir: 'test-results',
  fullyParallel: true,
  forbidOnly: !!process.env.CI,
  retries: process.env.CI ? 1 : 0,
  reporter: 'list',
  webServer: {
    command: 'npm run serve',
    env: { PORT: String(port), FENVALE_SMS_CODE: '123456' },
    port,
  },
  use: {
    baseURL: `http://localhost:${port}`,
    viewport: { width: 390, height: 844 },
    deviceScaleFactor: 2,
    hasTouch: true,
    isMobile: true,
    locale: 'zh-CN',
    geolocation: { longitude: 112.96, latitude: 28.2 },
    permissions: ['geolocation'],
    // Pages that slide would be on the screen twice.
    contextOptions: { reducedMotion: 'reduce' },
    screenshot: 'only-on-failure',
    launchOptions: { executablePath: browserPath(), args: quietBrowser },
  },
})
