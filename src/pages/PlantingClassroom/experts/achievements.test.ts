import { expect, test } from 'vitest'
import { parseAchievements } from './achievements'

test.each([
  ['[{\\"achievementName\\":\\"丰收奖\\"}]', [{ achievementName: '丰收奖' }]],
  [[{ achievementName: '丰收奖' }], [{ achievementName: '丰收奖' }]],
  ['丰收奖', []],
  ['{}', []],
  ['', []],
  [null, []],
])(
  'parses the stored achievements, or returns an empty list if they are invalid: %j',
  (text, achievements) => {
    expect(parseAchievements(text)).toEqual(achievements)
  },
)
