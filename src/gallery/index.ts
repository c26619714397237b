import type { LoadPage } from '@/app/pageLoader'
import type { RouteEntry } from '@/app/routes'

/**
 * Every shared block in all its states, for those who build with them: `#/gallery` in development.
 * A file here, `PickersGallery.vue`, is its page `pickers`; the production build holds none of it.
 */
const files = import.meta.glob<Awaited<ReturnType<LoadPage>>>('./*.vue')

const routeOf = (path: string) => {
  const name = path.replace(/^\.\/(.*?)(Gallery)?\.vue$/, '$1')
  return name ? `gallery/${name[0]!.toLowerCase()}${name.slice(1)}` : 'gallery'
}

export const galleryFiles = Object.fromEntries(
  Object.entries(files).map(([path, load]) => [routeOf(path), load]),
)

export const galleryRoutes: RouteEntry[] = Object.keys(galleryFiles).map((route) => ({
  route,
  title: route.replace('/', ' · '),
}))
