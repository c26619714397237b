import { expect, test, vi } from 'vitest'
import { createApp, defineComponent, h } from 'vue'
import PageHost from './PageHost.vue'
import { setPages } from './pageLoader'
import type { PageContext } from './pageStack'

const Broken = defineComponent(() => () => {
  throw new TypeError('nothing has no text')
})

/** What the page shows once all is there. */
async function shownBy(page: object) {
  const hooks = { uncovered: false, onShow: new Set(), onHide: new Set(), onBack: [] }
  const app = createApp(PageHost, {
    page: { id: '1', ...page, ...hooks } as unknown as PageContext,
  })
  app.config.errorHandler = vi.fn()
  const host = document.createElement('div')
  app.mount(host)
  await new Promise((resolve) => setTimeout(resolve))
  return host.textContent
}

const failure = '页面没能显示'

test.each([
  ['a page with a broken part', false, () => h('div', ['其余', h(Broken)]), failure],
  ['a tab with a broken part', true, () => h('div', ['其余', h(Broken)]), '其余'],
  ['a tab that breaks itself', true, () => h(Broken), failure],
])('%s shows what it should', async (_, tab, draw, shown) => {
  setPages({ known: {}, first: ['page', defineComponent(() => draw)] })
  const entry = { page: () => Promise.resolve({}), tab: tab || undefined }
  const text = await shownBy({ route: 'page', query: {}, entry })
  expect(text).toContain(shown)
  expect(text.includes(failure)).toBe(shown === failure)
})

test.each([
  ['what the page below handed over', undefined, '{"id":"1","owner":"mine"}', 'mine'],
  [
    'what the server has of a record that a link names',
    true,
    '{"id":"1","owner":"mine"}',
    'server',
  ],
  ['that the server has none', true, '{"id":"2"}', '内容不存在或已被删除'],
])('a page gets %s', async (_, linked, formData, shown) => {
  const find = async ({ id }: Record<string, unknown>) =>
    id === '1' ? { id, owner: 'server' } : undefined
  const Form = {
    props: { formData: String },
    setup: (props: { formData: string }) => () => h('p', props.formData),
  }
  const entry = {
    page: async () => ({ default: Form }),
    finders: async () => ({ default: { form: { formData: find } } }),
  }
  setPages({ known: { form: entry } })
  expect(await shownBy({ route: 'form', query: { formData }, linked, entry })).toContain(shown)
})
