import { expect, test } from 'vitest'
import { addToHistory } from './searchHistory'

const fullHistory = [...'abcdefghij']

test.each([
  ['moves a repeated search text to the front', 'c', 'cabdefghij'],
  ['removes the oldest text when a new one is added to a full history', 'k', 'kabcdefghi'],
])('%s', (_, text, expected) => {
  expect(addToHistory(fullHistory, text).join('')).toBe(expected)
})
