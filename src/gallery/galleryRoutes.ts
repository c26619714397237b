import type { RouteEntry, RouteTable } from '@/app/featurePackage'

/**
 * Pages that show developers the shared components in various states, at `#/gallery` in development. Production builds
 * exclude them. Their routes follow from the file names: `PicksGallery.vue` is `gallery/picks`.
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
