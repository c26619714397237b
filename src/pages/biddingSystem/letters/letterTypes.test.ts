import { expect, test } from 'vitest'
import { getOwnLetterTypeName } from './letterTypes'

test("returns the type names for the user's own letters, whether the type is a string or a number", () => {
  expect(['1', '2', '3', '4', 1].map(getOwnLetterTypeName)).toEqual([
    ...['意见建议', '投诉请求', '我要提问', '仲裁纠纷', '意见建议'],
  ])
})
