import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import PagedList from './PagedList.vue'
import { type PagedListOptions, usePagedList } from './usePagedList'
import { useSearch } from './useSearch'

const open = vi.fn()

async function emptyList(options: () => PagedListOptions<object>) {
  const page = mount({
    components: { PagedList },
    setup: () => ({
      list: usePagedList(() => Promise.resolve({ code: 200, data: [] }), options()),
      onward: { text: '去采收', open },
    }),
    template: '<PagedList :list :onward />',
  })
  await flushPromises()
  return page
}

test('an empty list leads to where its rows come from; an empty search says that nothing was found', async () => {
  const whole = await emptyList(() => ({}))
  expect(whole.text()).toContain('暂无数据')
  await whole.get('button').trigger('click')
  expect(open).toHaveBeenCalledOnce()

  const search = await emptyList(() => ({ search: useSearch({ text: '茶' }) }))
  expect(search.text()).toContain('没有找到')
  expect(search.find('button').exists()).toBe(false)
})
