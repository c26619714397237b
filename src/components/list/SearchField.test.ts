import { mount } from '@vue/test-utils'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import SearchField from './SearchField.vue'
import { type Search, useSearch } from './useSearch'

beforeEach(() => void vi.useFakeTimers())
afterEach(() => void vi.useRealTimers())

function mountField(options?: Parameters<typeof useSearch>[0]) {
  let search!: Search
  const page = mount({
    components: { SearchField },
    setup: () => ({ search: (search = useSearch(options)) }),
    template: '<SearchField :search button-text="搜索" />',
  })
  return { page, search, type: (text: string) => page.get('input').setValue(text) }
}

test('without `debounceMs`, typing or clearing the text starts no search; the Enter key and the button always start one', async () => {
  const { page, search, type } = mountField({ text: '茶' })
  await type('茶叶 ')
  await type('')
  vi.runAllTimers()
  expect(search.searchCount.value).toBe(0)
  await type('稻 ')
  await page.get('input').trigger('keypress', { keyCode: 13 })
  await page.get('button').trigger('click')
  expect([search.searchCount.value, search.keyword.value]).toEqual([2, '稻'])
  expect(page.findAll('button, [role=button]')).toHaveLength(1)
})

test('with `debounceMs`, a search starts once the user pauses typing, but not after the page has closed', async () => {
  const { page, search, type } = mountField({ debounceMs: 300 })
  await type('茶')
  vi.advanceTimersByTime(200)
  await type('茶叶')
  vi.advanceTimersByTime(299)
  expect(search.searchCount.value).toBe(0)
  vi.advanceTimersByTime(1)
  expect(search.searchCount.value).toBe(1)
  await type('稻')
  await page.get('button').trigger('click')
  vi.runAllTimers()
  expect(search.searchCount.value).toBe(2)
  await type('果')
  page.unmount()
  vi.runAllTimers()
  expect(search.searchCount.value).toBe(2)
})
