import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { getNewsArticle } from './newsCalls'

test.each([
  ['an article', { code: 200, data: { data: { id: '1' } } }, { id: '1' }],
  ['one that is gone', { code: 200, data: { data: null } }, null],
  ['a refusal', { code: 401, msg: '', data: null }, null],
])('%s', async (_, body, data) => {
  setActivePinia(createPinia())
  vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(JSON.stringify(body)))
  expect(await getNewsArticle({ id: '1' })).toMatchObject({ code: body.code, data })
})
