import { test } from '@playwright/test'
import { openVisitor, type Visitor } from './visitor'
import { startServer } from './world'

/** Gives all tests of a worker the same visitor, which keeps its logins and the browser's cache between them. */
export const visitorTest = test.extend<object, { visitor: Visitor }>({
  visitor: [
    async ({ browser }, use) => {
      const { server, url } = await startServer()
      const visitor = await openVisitor(browser, url)
      await use(visitor)
      await visitor.close()
      server.kill()
    },
    { scope: 'worker' },
  ],
})
