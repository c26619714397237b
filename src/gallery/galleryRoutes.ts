import type { RouteEntry, RouteTable } from '@/app/featurePackage'

/**
 * Gallery of all shared components in all their states, for developers: `#/gallery` in development. A file here, such
 * as `PicksGallery.vue`, is the page `picks`. The production build contains none of them.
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
