import { type ChildProcess, fork } from 'node:child_process'
import { once } from 'node:events'
import { type Page, test as base } from '@playwright/test'

interface World {
  /** URL of the app and of the mock server. */
  baseUrl: string
  /** Moves the clocks of the server and of all phones forward, so that tests don't wait for reviews or countdowns. */
  passTime: (seconds: number) => Promise<void>
  /** Opens a page on another user's phone. */
  openPhone: () => Promise<Page>
}

/** Starts a new mock server with the original sample data. */
export async function startServer() {
  const server = fork('.cache/server/serve.js', {
    env: { ...process.env, PORT: '0', FENVALE_SMS_CODE: '123456' },
    stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
  })
  return { server, address: await waitForMessage(server) }
}

async function waitForMessage(server: ChildProcess) {
  const [reply] = (await once(server, 'message')) as [string]
  return reply
}

/** Test with its own server, so that tests don't affect each other. */
export const test = base.extend<{ world: World }>({
  world: async ({ browser }, use) => {
    const { server, address } = await startServer()
    await use({
      baseUrl: address,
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
