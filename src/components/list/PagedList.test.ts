import { flushPromises, mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import PagedList from './PagedList.vue'
import { type PagedListOptions, usePagedList } from './usePagedList'
import { useSearch } from './useSearch'

const open = vi.fn()
const openOtherTab = vi.fn()

async function mountEmptyList(options: () => PagedListOptions<object>) {
  const page = mount({
    components: { PagedList },
    setup: () => ({
      list: usePagedList(() => Promise.resolve({ code: 200, data: [] }), options()),
      emptyButton: { text: '去采收', open },
      otherTab: { label: '竞价项目', open: openOtherTab },
    }),
    template: '<PagedList :list :empty-button :other-tab />',
  })
  await flushPromises()
  return page
}

test('an empty list shows its own button, an empty search result offers the other tab, and an empty filter result has no button', async () => {
  const unfilteredList = await mountEmptyList(() => ({}))
  expect(unfilteredList.text()).toContain('暂无数据')
  await unfilteredList.get('button').trigger('click')
  expect(open).toHaveBeenCalledOnce()

  const searchedList = await mountEmptyList(() => ({ search: useSearch({ text: '茶' }) }))
  expect(searchedList.text()).toContain('没有找到')
  await searchedList.get('button').trigger('click')
  expect(openOtherTab).toHaveBeenCalledOnce()

  const filteredList = await mountEmptyList(() => ({ userFilters: () => '1' }))
  expect(filteredList.find('button').exists()).toBe(false)
})
