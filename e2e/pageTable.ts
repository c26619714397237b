import { readdirSync } from 'node:fs'
import type { Page } from '@playwright/test'
import type { RouteName } from '../src/app/featurePackage'
import type { QueryInput } from '../src/app/pageLink'
import { allRoutes, packages } from '../src/pages/routeTable'

/** The sample accounts of the stand-in platform, by phone. */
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

/** Gives the first row of a list, as the page's own account gets it from the server. */
export type FirstRow = <Row = Record<string, string>>(path: string) => Promise<Row>

/** How a page is opened so that it shows a full record. */
export interface PageRow {
  /** Who looks at it; the enterprise, when nothing is said. */
  as?: keyof typeof accounts | 'nobody'
  query?: QueryInput | ((first: FirstRow) => Promise<QueryInput>)
  /** Done before the picture: a tap on a tab, say, or scrolling. */
  step?: (page: Page) => Promise<unknown>
  /** The page serves without what it asks the server for: it needs no "try again". */
  servesWithoutServer?: true
  /** An empty list is a failure to it: nobody could go on. */
  needsRows?: true
  /** Strangers open it by its address: nothing lies below it, and no arrow leads back. */
  standsAlone?: true
}

export type PageRows = Partial<Record<RouteName, PageRow>>

const packageOf = (route: string) => {
  const folder = route.split('/', 2).join('/')
  return folder in packages ? folder.replace('pages/', '') : 'main'
}

/** Every page that is built, with its row; one that was forgotten has none. */
export async function builtPages() {
  const tables = readdirSync(new URL('pages', import.meta.url)).map(
    (file) => import(`./pages/${file}`) as Promise<{ default: PageRows }>,
  )
  const rows: Record<string, PageRow | undefined> = {}
  for (const table of await Promise.all(tables)) Object.assign(rows, table.default)
  return Object.entries(await allRoutes()).map(([route, { tab }]) => ({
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
