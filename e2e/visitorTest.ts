import { test } from '@playwright/test'
import { openVisitor, type Visitor } from './visitor'
import { startServer } from './world'

/** Test whose pages share one visitor, to keep its logins and the app's files in the browser's cache. */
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
