import { expect, test } from 'vitest'
import { useSearchBox } from './searchBox'

test('later pages belong to the words of the first, whatever is typed meanwhile', () => {
  const search = useSearchBox()
  search.write(' 采茶 ')
  expect(search.textFor({ pageNum: 1 })).toBe('采茶')
  search.write('')
  expect(search.textFor({ pageNum: 2 })).toBe('采茶')
  expect(search.textFor({ page: 1 })).toBe('')
})
