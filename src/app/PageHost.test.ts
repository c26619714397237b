import { expect, test, vi } from 'vitest'
import { createApp, defineComponent, h } from 'vue'
import { RecordRefusedError } from './linkedQuery'
import PageHost from './PageHost.vue'
import { setPages } from './pageLoader'
import type { PageContext } from './pageStack'

const FailingComponent = defineComponent(() => () => {
  throw new TypeError('nothing has no text')
})

/** Returns the text of the page after it has loaded. */
async function renderPageText(pageDetails: object) {
  const hooks = {
    isUncovered: false,
    onShow: new Set(),
    onHide: new Set(),
    onBack: [],
    unsavedChecks: new Set(),
  }
  const app = createApp(PageHost, {
    page: { id: '1', ...pageDetails, ...hooks } as unknown as PageContext,
  })
  app.config.errorHandler = vi.fn()
  const host = document.createElement('div')
  app.mount(host)
  await new Promise((resolve) => setTimeout(resolve))
  return host.textContent
}

const errorText = '页面没能显示'

test.each([
  [
    'a page in which one component fails shows an error message',
    false,
    () => h('div', ['其余', h(FailingComponent)]),
    errorText,
  ],
  [
    'a tab in which one component fails still shows the others',
    true,
    () => h('div', ['其余', h(FailingComponent)]),
    '其余',
  ],
  [
    'a tab that fails as a whole shows an error message',
    true,
    () => h(FailingComponent),
    errorText,
  ],
])('%s', async (_, tab, render, expectedText) => {
  setPages({ startupRoutes: {}, preloadedPage: ['page', defineComponent(() => render)] })
  const entry = { page: () => Promise.resolve({}), tab: tab || undefined }
  const text = await renderPageText({ route: 'page', query: {}, entry })
  expect(text).toContain(expectedText)
  expect(text.includes(errorText)).toBe(expectedText === errorText)
})

const forgedRecord = (id: string, type?: number) => JSON.stringify({ id, type, owner: 'forged' })

test.each([
  ['by another page shows the record that it received', {}, 'found', forgedRecord('1'), 'forged'],
  [
    'by a link shows the server’s record, not the link’s',
    { linked: true },
    'found',
    forgedRecord('1'),
    'server',
  ],
  [
    'by a link to a missing record shows a message',
    { linked: true },
    'found',
    forgedRecord('2'),
    '内容不存在或已被删除',
  ],
  [
    'by a link to a record that needs a login offers the login',
    { linked: true },
    'found',
    forgedRecord('3'),
    '登录后即可查看',
  ],
  [
    'by a link shows an error if the server doesn’t respond',
    { linked: true },
    'found',
    forgedRecord('4'),
    '页面没能打开',
  ],
  [
    'by a link to a forbidden record shows the server’s reason',
    { linked: true },
    'found',
    forgedRecord('5'),
    '您没有权限查看',
  ],
  [
    'by a link gets only id and type of a record without a finder',
    { linked: true },
    'closed',
    forgedRecord('1', 2),
    '{"id":"1","type":2}',
  ],
  [
    'by a link gets the whole record if the route allows it',
    { linked: true },
    'shown',
    forgedRecord('1'),
    'forged',
  ],
])('a page opened %s', async (_, opener, name, record, expectedText) => {
  const findRecord = async ({ id }: Record<string, unknown>) => {
    if (id === '3') throw new RecordRefusedError('用户未登录', vi.fn())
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
    recordFinders: async () => ({ default: { form: { found: findRecord } } }),
  }
  setPages({ startupRoutes: { form: entry } })
  const query = { [name]: record }
  expect(await renderPageText({ route: 'form', query, entry, ...opener })).toContain(expectedText)
})

test('a page opens even if its files first fail to load; if they keep failing, it offers a retry', async () => {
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
