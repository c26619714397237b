/*
 * Compares the agreed route list with the route tables and reports all missing routes together.
 */
import { expect, test } from 'vitest'
import type { RouteTable } from '@/app/featurePackage'
import { mainRoutes } from '@/pages/main/routes'
import routeListText from './agreedRoutes.txt?raw'
import { packageLoaders } from './routeTable'

const tables: Record<string, (() => Promise<{ default: RouteTable }>) | undefined> = packageLoaders

test('each route in agreedRoutes.txt has a page: in the package that it names, or else in "main"', async () => {
  const missingRoutes: string[] = []
  for (const route of routeListText.trim().split('\n')) {
    // 'pages/user/feedback/feedback' gives the package 'pages/user'; 'pages/login/login' gives
    // 'pages/login', which has no loader, so `mainRoutes` is searched.
    const table = await tables[route.split('/', 2).join('/')]?.()
    if (!(route in (table?.default ?? mainRoutes))) missingRoutes.push(route)
  }
  expect(missingRoutes).toEqual([])
})
