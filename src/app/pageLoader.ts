import { type Component, shallowReactive } from 'vue'
import { loadWithRetry } from '@/utils/loadWithRetry'
import type { RouteEntry, RouteTable } from './featurePackage'

type LoadTable = () => Promise<{ default: RouteTable }>

interface Pages {
  /** Routes known at startup. */
  known: RouteTable
  /** Loaders of the other route tables, by the folder that their routes begin with; each loads with its first page. */
  packages?: Record<string, LoadTable>
  /** Page for unknown routes. */
  missing?: Component
  /** Page bundled with the startup code, so that it shows without another request. */
  first?: [route: string, page: Component]
}

const entries = shallowReactive(new Map<string, RouteEntry>())
const loadedPages = new Map<string, Component>()
let packages: Record<string, LoadTable | undefined> = {}
let missingPage: Component = {}

export function setPages(pages: Pages) {
  addRoutes(pages.known)
  packages = pages.packages ?? {}
  missingPage = pages.missing ?? {}
  if (pages.first) loadedPages.set(...pages.first)
}

function addRoutes(table: RouteTable) {
  for (const [route, entry] of Object.entries(table)) entries.set(route, entry)
}

const getPackageLoader = (route: string) => packages[route.split('/', 2).join('/')]

/** A page's route entry; undefined until its package has loaded. */
export const getRouteEntry = (route: string) => entries.get(route)

/** Whether the route may have a page. For packages that haven't loaded, only opening it gives certainty. */
export const isKnownRoute = (route: string) => entries.has(route) || !!getPackageLoader(route)

/** Returns the component if it has loaded, so that the page opens without a blank moment. */
export const getLoadedPage = (route: string) =>
  loadedPages.get(route) ?? (isKnownRoute(route) ? undefined : missingPage)

async function loadFile(route: string) {
  if (!entries.has(route)) addRoutes((await getPackageLoader(route)?.())?.default ?? {})
  return entries.get(route)?.page()
}

export async function loadPage(route: string) {
  const file = (await loadWithRetry(() => loadFile(route))) as { default: Component } | undefined
  const page = file?.default ?? missingPage
  loadedPages.set(route, page)
  return page
}

/** Fetches pages while the user looks at the first one, so that they open at once. */
export async function prefetchPages(routes: string[]) {
  for (const route of routes) {
    await waitUntilIdle()
    await loadPage(route).catch(() => undefined)
  }
}

const waitUntilIdle = () =>
  new Promise<void>((resolve) => {
    if ('requestIdleCallback' in window) requestIdleCallback(() => resolve(), { timeout: 2000 })
    else setTimeout(resolve, 200)
  })
