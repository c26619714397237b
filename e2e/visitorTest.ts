import { test } from '@playwright/test'
import { openVisitor, type Visitor } from './visitor'
import { startServer } from './world'

/** One visitor for many pages: the browser keeps the app's files, and he his logins. */
export const visitorTest = test.extend<object, { visitor: Visitor }>({
  visitor: [
    async ({ browser }, use) => {
      const { server, address } = await startServer()
      const visitor = await openVisitor(browser, address)
      await use(visitor)
      await visitor.close()
      server.kill()
    },
    { scope: 'worker' },
  ],
})
