import type { LoadPage } from '@/app/pageLoader'

/**
 * Every file that is a page, by its route; start-up brings the home tab itself.
 * What a page is made of lies in a folder `components`.
 */
const files = {
  ...import.meta.glob(['./**/*.vue', '!./**/components/**', '!./homePage/index/index.vue']),
  // Two pages whose given routes lead into such a folder.
  ...import.meta.glob('./finance/components/{userAgreement,privacy}.vue'),
} as Record<string, LoadPage>

export const builtPages: Record<string, LoadPage | undefined> = Object.fromEntries(
  Object.entries(files).map(([path, load]) => [path.replace(/^\.\/(.+)\.vue$/, 'pages/$1'), load]),
)
