import { readdirSync } from 'node:fs'
import type { Page } from '@playwright/test'
import type { RouteName } from '../src/app/featurePackage'
import type { QueryInput } from '../src/app/pageLink'
import { loadAllRoutes, packageLoaders } from '../src/pages/routeTable'

/** Phone numbers of the mock server's sample accounts. */
export const accounts = {
  plain: '13800000001',
  person: '13800000002',
  enterprise: '13800000003',
  underReview: '13800000004',
  rejected: '13800000005',
  official: '13800000006',
  checker: '13800000007',
  administrator: '13800000008',
}

/** Requests a list with the login of the page's account, and returns its first row. */
export type FetchFirstRow = <Row = Record<string, string>>(path: string) => Promise<Row>

/** Account, query and steps with which tests and screenshots open a page, with a complete record if it shows one. */
export interface PageRow {
  /** Account that opens the page; `enterprise` by default. */
  loginAs?: keyof typeof accounts | 'nobody'
  query?: QueryInput | ((fetchFirstRow: FetchFirstRow) => Promise<QueryInput>)
  /** Steps after the page has opened, such as a tap on a tab or scrolling. For screenshots, and for `storedForms`. */
  prepare?: (page: Page) => Promise<unknown>
  /** The page needs no retry button, usually because it is useful without the data that it requests. */
  worksWithoutServer?: true
  /** The page treats an empty list as an error, because the user can't continue without a row. */
  needsRows?: true
  /** The page is opened by its URL from outside the app, so it has no back button. */
  isStandalone?: true
}

export type PageRows = Partial<Record<RouteName, PageRow>>

const packageOf = (route: string) => {
  const folder = route.split('/', 2).join('/')
  return folder in packageLoaders ? folder.replace('pages/', '') : 'main'
}

/** Returns every page of the app with its `PageRow`; `row` is undefined if the page is missing from `e2e/pages`. */
export async function builtPages() {
  const tables = readdirSync(new URL('pages', import.meta.url)).map(
    (file) => import(`./pages/${file}`) as Promise<{ default: PageRows }>,
  )
  const rows: Record<string, PageRow | undefined> = {}
  for (const table of await Promise.all(tables)) Object.assign(rows, table.default)
  return Object.entries(await loadAllRoutes()).map(([route, { tab }]) => ({
    route,
    package: packageOf(route),
    tab: !!tab,
    row: rows[route],
  }))
}

export type BuiltPage = Awaited<ReturnType<typeof builtPages>>[number]

export function groupBy<Item, Key>(items: Item[], keyOf: (item: Item) => Key) {
  const groups = new Map<Key, Item[]>()
  for (const item of items) groups.set(keyOf(item), [...(groups.get(keyOf(item)) ?? []), item])
  return groups
}
