import { expect, test } from 'vitest'
import { achievementsIn } from './achievements'

test.each([
  ['[{\\"achievementName\\":\\"丰收奖\\"}]', [{ achievementName: '丰收奖' }]],
  [[{ achievementName: '丰收奖' }], [{ achievementName: '丰收奖' }]],
  ['丰收奖', []],
  ['{}', []],
  ['', []],
  [null, []],
])('%s', (text, achievements) => {
  expect(achievementsIn(text)).toEqual(achievements)
})
