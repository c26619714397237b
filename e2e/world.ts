import { type ChildProcess, fork } from 'node:child_process'
import { once } from 'node:events'
import { type Page, test as base } from '@playwright/test'

interface World {
  /** URL of the app and of the mock server. */
  baseUrl: string
  /** Moves the clocks of the server and all phones forward, so that tests needn't wait for reviews or countdowns. */
  passTime: (seconds: number) => Promise<void>
  /** Opens an empty page on another phone, for a second user. */
  openPhone: () => Promise<Page>
}

/** Starts a new mock server with the original sample data. */
export async function startServer() {
  const server = fork('.cache/server/serve.js', {
    env: { ...process.env, PORT: '0', FENVALE_SMS_CODE: '123456' },
    stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
  })
  return { server, url: await waitForMessage(server) }
}

async function waitForMessage(server: ChildProcess) {
  const [reply] = (await once(server, 'message')) as [string]
  return reply
}

/** Gives each test its own mock server, so that tests don't affect each other. */
export const test = base.extend<{ world: World }>({
  world: async ({ browser }, use) => {
    const { server, url } = await startServer()
    await use({
      baseUrl: url,
      async passTime(seconds) {
        server.send(seconds)
        await waitForMessage(server)
        const phones = browser.contexts()
        await Promise.all(phones.map(({ clock }) => clock.fastForward(seconds * 1000)))
      },
      async openPhone() {
        const context = await browser.newContext()
        await context.clock.install()
        return context.newPage()
      },
    })
    server.kill()
  },
  baseURL: ({ world }, use) => use(world.baseUrl),
  context: async ({ context }, use) => {
    await context.clock.install()
    await use(context)
  },
})

export { expect, type Page } from '@playwright/test'
