import { expect, test, vi } from 'vitest'
import { createApp, defineComponent, h } from 'vue'
import PageHost from './PageHost.vue'
import { setPages } from './pageLoader'
import type { PageContext } from './pageStack'

const Broken = defineComponent(() => () => {
  throw new TypeError('nothing has no text')
})
const failure = '页面没能显示'

test.each([
  ['a page with a broken part', false, () => h('div', ['其余', h(Broken)]), failure],
  ['a tab with a broken part', true, () => h('div', ['其余', h(Broken)]), '其余'],
  ['a tab that breaks itself', true, () => h(Broken), failure],
])('%s shows what it should', async (_, tab, draw, shown) => {
  setPages({ known: {}, first: ['page', defineComponent(() => draw)] })
  const page = {
    id: '1',
    route: 'page',
    query: {},
    entry: { page: () => Promise.resolve({}), tab: tab || undefined },
  }
  const hooks = { uncovered: false, onShow: new Set(), onHide: new Set(), onBack: [] }
  const app = createApp(PageHost, { page: { ...page, ...hooks } as PageContext })
  app.config.errorHandler = vi.fn()
  const host = document.createElement('div')
  app.mount(host)
  await new Promise((resolve) => setTimeout(resolve))
  expect(host.textContent).toContain(shown)
  expect(host.textContent.includes(failure)).toBe(shown === failure)
})
