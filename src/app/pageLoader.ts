import { type Component, shallowReactive } from 'vue'
import { loadWithRetry } from '@/utils/loadWithRetry'
import type { RouteEntry, RouteTable } from './featurePackage'

type LoadTable = () => Promise<{ default: RouteTable }>

interface Pages {
  /** Routes known at startup. */
  startupRoutes: RouteTable
  /** Loaders of the other route tables, keyed by their routes' folder. Each table loads with its first page. */
  packageLoaders?: Record<string, LoadTable>
  /** Page for unknown routes. */
  notFoundPage?: Component
  /** Page bundled with the startup code, so that it shows without another request. */
  preloadedPage?: [route: string, page: Component]
}

const entries = shallowReactive(new Map<string, RouteEntry>())
const loadedPages = new Map<string, Component>()
let packageLoaders: Record<string, LoadTable | undefined> = {}
let notFoundPage: Component = {}

export function setPages(pages: Pages) {
  addRoutes(pages.startupRoutes)
  packageLoaders = pages.packageLoaders ?? {}
  notFoundPage = pages.notFoundPage ?? {}
  if (pages.preloadedPage) loadedPages.set(...pages.preloadedPage)
}

function addRoutes(table: RouteTable) {
  for (const [route, entry] of Object.entries(table)) entries.set(route, entry)
}

const getPackageLoader = (route: string) => packageLoaders[route.split('/', 2).join('/')]

/** Returns a page's route entry; undefined until its package has loaded. */
export const getRouteEntry = (route: string) => entries.get(route)

/** Whether the route may have a page. In a package's folder, every route counts as known. */
export const isKnownRoute = (route: string) => entries.has(route) || !!getPackageLoader(route)

/** Returns the page's component if it has loaded, so that the page opens without delay. */
export const getLoadedPage = (route: string) =>
  loadedPages.get(route) ?? (isKnownRoute(route) ? undefined : notFoundPage)

async function loadFile(route: string) {
  if (!entries.has(route)) addRoutes((await getPackageLoader(route)?.())?.default ?? {})
  return entries.get(route)?.page()
}

export async function loadPage(route: string) {
  const file = (await loadWithRetry(() => loadFile(route))) as { default: Component } | undefined
  const page = file?.default ?? notFoundPage
  loadedPages.set(route, page)
  return page
}

/** Preloads pages while the browser is idle, so that they open at once. */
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
