import { expect, test } from 'vitest'
import type { RouteTable } from '@/app/featurePackage'
import { mainRoutes } from '@/pages/main/routes'
import agreed from './agreedRoutes.txt?raw'
import { packages } from './routeTable'

const tables: Record<string, (() => Promise<{ default: RouteTable }>) | undefined> = packages

test('every agreed route has a page in the package of the same name', async () => {
  const missingRoutes: string[] = []
  for (const route of agreed.trim().split('\n')) {
    const table = await tables[route.split('/', 2).join('/')]?.()
    if (!(route in (table?.default ?? mainRoutes))) missingRoutes.push(route)
  }
  expect(missingRoutes).toEqual([])
})
