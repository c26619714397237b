import type { RouteEntry, RouteTable } from '@/app/featurePackage'

/**
 * Every shared block in all its states, for those who build with them: `#/gallery` in development.
 * A file here, `PicksGallery.vue`, is its page `picks`; the production build holds none of it.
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
