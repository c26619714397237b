import { expect, test } from 'vitest'
import { relatives } from './possibleRelatives'

test.each([
  ['一', '始祖', ['father', 'spouse', 'son', 'daughter']],
  ['三', '儿子', ['spouse', 'brother', 'son', 'daughter']],
  ['一', '妻子', ['son', 'daughter']],
  ['四', '丈夫', ['son', 'daughter']],
])('for a person of generation %s with relation %s, offers to add %o', (level, relation, types) => {
  const offeredRelatives = relatives.filter(({ canBeAddedTo }) => canBeAddedTo({ level, relation }))
  expect(offeredRelatives.map(({ type }) => type)).toEqual(types)
})
