import { expect, test, vi } from 'vitest'
import { createApp, defineComponent, h } from 'vue'
import { LoginRequiredError, RecordRefusedError } from './linkedQuery'
import PageHost from './PageHost.vue'
import { setPages } from './pageLoader'
import type { PageContext } from './pageStack'

const Broken = defineComponent(() => () => {
  throw new TypeError('nothing has no text')
})

/** Returns the text of the page after it has loaded. */
async function renderPageText(page: object) {
  const hooks = {
    isRestored: false,
    onShow: new Set(),
    onHide: new Set(),
    onBack: [],
    unsavedChecks: new Set(),
  }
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
])('%s shows its intact parts or an error message', async (_, tab, draw, shown) => {
  setPages({ startupRoutes: {}, preloadedPage: ['page', defineComponent(() => draw)] })
  const entry = { page: () => Promise.resolve({}), tab: tab || undefined }
  const text = await renderPageText({ route: 'page', query: {}, entry })
  expect(text).toContain(shown)
  expect(text.includes(failure)).toBe(shown === failure)
})

const forgedRecord = (id: string, type?: number) => JSON.stringify({ id, type, owner: 'forged' })

test.each([
  ['what the page below handed over', undefined, 'found', forgedRecord('1'), 'forged'],
  ['what the server has of a record that a link names', true, 'found', forgedRecord('1'), 'server'],
  ['that the server has none', true, 'found', forgedRecord('2'), '内容不存在或已被删除'],
  ['that the server tells it to no stranger', true, 'found', forgedRecord('3'), '登录后即可查看'],
  ['that the server did not answer', true, 'found', forgedRecord('4'), '页面没能打开'],
  ['why the server keeps it from him', true, 'found', forgedRecord('5'), '您没有权限查看'],
  [
    'only the name of a record that nobody looks up',
    true,
    'closed',
    forgedRecord('1', 2),
    '{"id":"1","type":2}',
  ],
  ['whole what it merely shows', true, 'shown', forgedRecord('1'), 'forged'],
])('a page opened with a record gets %s', async (_, linked, name, record, shown) => {
  const find = async ({ id }: Record<string, unknown>) => {
    if (id === '3') throw new LoginRequiredError(vi.fn())
    if (id === '4') throw new Error('offline')
    if (id === '5') throw new RecordRefusedError('您没有权限查看')
    return id === '1' ? { id, owner: 'server' } : undefined
  }
  const Form = {
    props: { [name]: String },
    setup: (props: Record<string, string>) => () => h('p', props[name]),
  }
  const entry = {
    page: async () => ({ default: Form }),
    fullRecordParams: ['shown'],
    recordFinders: async () => ({ default: { form: { found: find } } }),
  }
  setPages({ startupRoutes: { form: entry } })
  const query = { [name]: record }
  expect(await renderPageText({ route: 'form', query, linked, entry })).toContain(shown)
})

test('a page opens after one failed download of its files; if they keep failing, it offers a retry', async () => {
  const networkError = new TypeError('Failed to fetch')
  const page = vi
    .fn(async () => ({ default: () => h('p', '内容') }))
    .mockRejectedValueOnce(networkError)
  setPages({
    startupRoutes: { weak: { page }, dead: { page: () => Promise.reject(networkError) } },
  })
  expect(await renderPageText({ route: 'weak', query: {} })).toBe('内容')
  expect(await renderPageText({ route: 'dead', query: {} })).toContain('重试')
})
