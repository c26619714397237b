/** Look and behaviour of a page's window. Missing members use the app's defaults. */
export interface WindowStyle {
  title?: string
  /** Name for the document title and screen readers if the page shows no title. */
  name?: string
  /** For information only: the page itself decides whether it has the standard header. */
  bar?: 'native'
  /** Colour of the status bar's text and of the page's header text. */
  barText?: 'dark' | 'light'
  barColor?: string
  background?: string
  /** For information only: `refresh` of `PageFrame` enables pull-to-refresh. */
  pullToRefresh?: true | 'circle'
  bounce?: false
  /** The page itself doesn't scroll, only the scroll areas inside it. */
  fixed?: true
  scrollBar?: false
  animation?: false | 'fade'
  tab?: true
}

/** A page in a route table, with its window style. */
export interface RouteEntry extends WindowStyle {
  /** Imports the module whose `default` is the page. */
  page: () => Promise<object>
  /**
   * Query parameters whose records are accepted complete from a link, because the page only displays them or uses them
   * to filter and look up. Other records are reduced to `id` and `type`, or loaded by their finder.
   */
  fullRecordParams?: string[]
  /**
   * Imports the module whose `default` is the package's `RecordFinders`, for the records that pages need when opened by
   * a link.
   */
  recordFinders?: () => Promise<object>
}

export type RouteTable = Record<string, RouteEntry>

/** Loads the record that a link refers to. Returns null or undefined if it doesn't exist. */
export type RecordFinder = (
  linkedRecord: Record<string, unknown>,
) => Promise<object | null | undefined>

/** Finders by route, then by the record's query parameter. */
export type RecordFinders = Partial<Record<RouteName, Record<string, RecordFinder>>>

/** Route tables add their names here by declaration merging, so that a misspelt route doesn't compile. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface RouteNames {}
export type RouteName = RouteNames[keyof RouteNames]
/** A route as passed to navigation calls. */
export type Route = `/${RouteName}`

/** Builds the route table of a feature package: `pages` by full route, `common` for their default settings. */
export function featurePackage<const Pages extends RouteTable>(
  pages: Pages,
  common: WindowStyle & Pick<RouteEntry, 'recordFinders'> = {},
): Record<keyof Pages & string, RouteEntry> {
  const entries = Object.entries<RouteEntry>(pages)
  return Object.fromEntries(
    entries.map(([route, entry]) => [route, { ...common, ...entry }]),
  ) as Record<keyof Pages & string, RouteEntry>
}
