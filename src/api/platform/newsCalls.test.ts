import { createPinia, setActivePinia } from 'pinia'
import { expect, test, vi } from 'vitest'
import { getNewsArticle } from './newsCalls'

test.each([
  ['an article', { code: 200, data: { data: { id: '1' } } }, { id: '1' }],
  ['a deleted article', { code: 200, data: { data: null } }, null],
  ['an error', { code: 401, msg: '', data: null }, null],
])(
  'returns the article without its wrapper, or null if there is none: %s',
  async (_, body, data) => {
    setActivePinia(createPinia())
    vi.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(JSON.stringify(body)))
    expect(await getNewsArticle({ id: '1' })).toMatchObject({ code: body.code, data })
  },
)
