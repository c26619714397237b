/** How a page's window looks and behaves. What a route leaves out takes the app's own default. */
export interface WindowStyle {
  title?: string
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

export interface RouteEntry extends WindowStyle {
  route: string
  /** Root folder of the feature package; the main package has none. */
  feature?: string
}

/** The route table tells its routes here, so that a misspelt route does not compile. */
// eslint-disable-next-line @typescript-eslint/no-empty-object-type
export interface RouteNames {}
export type RouteName = RouteNames extends { all: infer Name extends string } ? Name : string
/** A route as navigation calls write it. */
export type Route = `/${RouteName}`

export interface FeaturePackage<
  Root extends string = string,
  Pages extends Record<string, WindowStyle> = Record<string, WindowStyle>,
> {
  root: Root
  pages: Pages
  common: WindowStyle
}

/** A feature package: its root folder, its pages below it, and what holds for every one of them. */
export function featurePackage<
  const Root extends string,
  const Pages extends Record<string, WindowStyle>,
>(root: Root, pages: Pages, common: WindowStyle = {}): FeaturePackage<Root, Pages> {
  return { root, pages, common }
}

export function routesOf({ root, pages, common }: FeaturePackage): RouteEntry[] {
  return Object.entries(pages).map(([page, style]) => ({
    ...common,
    ...style,
    route: `${root}/${page}`,
    feature: root,
  }))
}
