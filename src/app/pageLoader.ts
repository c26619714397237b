import type { Component } from 'vue'

/** A page not built yet gives nothing. */
export type LoadPage = () => Promise<{ default: Component } | undefined>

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
  const page = (await loaders[route]?.())?.default ?? placeholder
  loaded.set(route, page)
  return page
}

/** Fetches pages while the user looks at the first one, so that they open at once. */
export async function fetchAhead(routes: string[]) {
  for (const route of routes) {
    await idle()
    await loadPage(route).catch(() => undefined)
  }
}

const idle = () =>
  new Promise<void>((resolve) => {
    if ('requestIdleCallback' in window) requestIdleCallback(() => resolve(), { timeout: 2000 })
    else setTimeout(resolve, 200)
  })
