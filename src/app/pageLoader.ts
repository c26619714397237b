import type { Component } from 'vue'

export type LoadPage = () => Promise<{ default: Component }>

let loaders: Record<string, LoadPage | undefined> = {}
let placeholder: Component = {}
const loaded = new Map<string, Component>()

/**
 * Where the pages come from, by route. A page not built yet shows the placeholder.
 * `first`: the page that start-up brings along, so that it shows without another request.
 */
export function setPageFiles(
  files: Record<string, LoadPage>,
  unbuilt: Component,
  first: [route: string, page: Component],
) {
  loaders = files
  placeholder = unbuilt
  loaded.set(...first)
}

/** The component at once, when its package is here: such a page opens without an empty moment. */
export const loadedPage = (route: string) =>
  loaded.get(route) ?? (loaders[route] ? undefined : placeholder)

export async function loadPage(route: string) {
  const page = await loaders[route]?.()
  if (page) loaded.set(route, page.default)
  return page?.default ?? placeholder
}

/** Fetches feature packages while the user looks at the first page, one at a time. */
export async function fetchAhead(roots: string[]) {
  for (const root of roots) {
    const routes = Object.keys(loaders).filter((route) => route.startsWith(`${root}/`))
    await idle()
    // One chunk holds the package: the first page brings the others along.
    await Promise.all(routes.map(loadPage)).catch(() => undefined)
  }
}

const idle = () =>
  new Promise<void>((resolve) => {
    if ('requestIdleCallback' in window) requestIdleCallback(() => resolve(), { timeout: 2000 })
    else setTimeout(resolve, 200)
  })
