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
  'parses the stored achievements %j, and returns an empty list if invalid',
  (text, achievements) => {
    expect(parseAchievements(text)).toEqual(achievements)
  },
)
