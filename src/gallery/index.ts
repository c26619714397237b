import type { LoadPage } from '@/app/pageLoader'
import type { RouteEntry } from '@/app/routes'

/**
 * Every shared block in all its states, for those who build with them: `#/gallery` in development.
 * A file here, `pickers.vue`, is a page of the gallery; the production build holds none of it.
 */
const files = import.meta.glob<Awaited<ReturnType<LoadPage>>>('./*.vue')

export const galleryFiles = Object.fromEntries(
  Object.entries(files).map(([path, load]) => [
    path === './Gallery.vue' ? 'gallery' : path.replace(/^\.\/(.+)\.vue$/, 'gallery/$1'),
    load,
  ]),
)

export const galleryRoutes: RouteEntry[] = Object.keys(galleryFiles).map((route) => ({
  route,
  title: route.replace('/', ' · '),
}))
