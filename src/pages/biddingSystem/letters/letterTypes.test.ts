import { expect, test } from 'vitest'
import { ownLetterName } from './letterTypes'

test("shows the user's letters with the type names of the letter form", () => {
  expect(['1', '2', '3', '4', 1].map(ownLetterName)).toEqual([
    ...['意见建议', '投诉请求', '我要提问', '仲裁纠纷', '意见建议'],
  ])
})
