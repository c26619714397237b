/** How a page's window looks and behaves. What a route leaves out takes the app's own default. */
export interface WindowStyle {
  title?: string
  /** What the window and screen readers call a page that shows no title. */
  name?: string
  /** 'native': the plain header with the title. Without it the page draws its own header. */
  bar?: 'native'
  /** Colour of the status bar's text, and of the title in a native bar. */
  text?: 'dark' | 'light'
  barColor?: string
  background?: string
  /** Pulling the page down reloads it: its frame must be given `refresh`. */
  pullDown?: true | 'circle'
  bounce?: false
  /** Only scroll areas inside the page scroll. */
  fixed?: true
  scrollBar?: false
  animation?: false | 'fade'
  tab?: true
}

/** A page: the file that shows it, fetched when it first opens, and its window. */
export interface RouteEntry extends WindowStyle {
  /** Gives the file's module, whose `default` is the page. */
  page: () => Promise<object>
  /**
   * Members of the query whose records the page merely shows, filters or looks something up by: a link may bring them
   * whole. Of any other record it brings the `id` and the `type`, or what the page's finder gives.
   */
  shows?: string[]
  /**
   * Gives a module whose `default` are the package's `RecordFinders`: one for each record without which a link could
   * not open its page.
   */
  finders?: () => Promise<object>
}

export type RouteTable = Record<string, RouteEntry>

/** What the server has of a record that a link names; nothing where it knows none. */
export type RecordFinder = (named: Record<string, unknown>) => Promise<object | null | undefined>

/** By route, and by the name that the record has in its query. */
export type RecordFinders = Partial<Record<RouteName, Record<string, RecordFinder>>>

/** Tables of routes tell their names here, so that a misspelt route does not compile. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface RouteNames {}
export type RouteName = RouteNames[keyof RouteNames]
/** A route as navigation calls write it. */
export type Route = `/${RouteName}`

/** The pages of a feature package, by their whole routes, and what holds for all of them. */
export function featurePackage<const Pages extends RouteTable>(
  pages: Pages,
  common: WindowStyle & Pick<RouteEntry, 'finders'> = {},
): Record<keyof Pages & string, RouteEntry> {
  const entries = Object.entries<RouteEntry>(pages)
  return Object.fromEntries(
    entries.map(([route, entry]) => [route, { ...common, ...entry }]),
  ) as Record<keyof Pages & string, RouteEntry>
}
