import type { RouteEntry, RouteTable } from '@/app/featurePackage'

/**
 * Developers' gallery of all shared components in all states, at `#/gallery` in development. `PicksGallery.vue`, for
 * example, is the page `picks`. Production builds exclude it.
 */
const files = import.meta.glob<object>('./*.vue')

declare module '@/app/featurePackage' {
  interface RouteNames {
    gallery: `gallery/${string}`
  }
}

const routeOf = (path: string) => {
  const name = path.replace(/^\.\/(.*?)(Gallery)?\.vue$/, '$1')
  return name ? `gallery/${name[0]!.toLowerCase()}${name.slice(1)}` : 'gallery'
}

export const galleryRoutes: RouteTable = Object.fromEntries(
  Object.entries(files).map(([path, page]): [string, RouteEntry] => {
    const route = routeOf(path)
    return [route, { page, title: route.replace('/', ' · ') }]
  }),
)
