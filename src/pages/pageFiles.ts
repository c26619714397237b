import type { LoadPage } from '@/app/pageLoader'
import { routeTable } from './routeTable'

/** The list of all files grows with every page, so start-up does without it. */
const load = async (route: string) => (await import('./builtPages')).builtPages[route]?.()

export const pageFiles: Record<string, LoadPage> = Object.fromEntries(
  routeTable.map(({ route }) => [route, () => load(route)]),
)
