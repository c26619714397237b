import { expect, test } from 'vitest'
import { addToHistory } from './searchHistory'

const ten = [...'abcdefghij']

test.each([
  ['a text searched again moves to the front', 'c', 'cabdefghij'],
  ['a new one pushes out the oldest', 'k', 'kabcdefghi'],
])('%s', (_, text, expected) => {
  expect(addToHistory(ten, text).join('')).toBe(expected)
})
