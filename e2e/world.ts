import { type ChildProcess, fork } from 'node:child_process'
import { once } from 'node:events'
import { type Page, test as base } from '@playwright/test'

interface World {
  /** Where its app and its platform are served. */
  address: string
  /** Moves the clocks of the platform and of all its phones on: nobody waits for reviewers or countdowns. */
  passTime: (seconds: number) => Promise<void>
  /** Somebody else's phone. */
  openPhone: () => Promise<Page>
}

/** Starts a platform of its own, with the sample data as they are at first. */
export async function startServer() {
  const server = fork('.cache/server/serve.js', {
    env: { ...process.env, PORT: '0', FENVALE_SMS_CODE: '123456' },
    stdio: ['ignore', 'ignore', 'inherit', 'ipc'],
  })
  return { server, address: await replyOf(server) }
}

async function replyOf(server: ChildProcess) {
  const [reply] = (await once(server, 'message')) as [string]
  return reply
}

/** Each journey has a world of its own: what one of them does, no other one meets. */
export const test = base.extend<{ world: World }>({
  world: async ({ browser }, use) => {
    const { server, address } = await startServer()
    await use({
      address,
      async passTime(seconds) {
        server.send(seconds)
        await replyOf(server)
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
  baseURL: ({ world }, use) => use(world.address),
  context: async ({ context }, use) => {
    await context.clock.install()
    await use(context)
  },
})

export { expect, type Page } from '@playwright/test'
