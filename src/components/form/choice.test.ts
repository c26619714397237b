import { expect, test } from 'vitest'
import { createTextChoices, withStoredChoice } from './choice'

const offeredChoices = createTextChoices(['1', '2'])

test.each([
  { held: 'a known code, as a number', kept: 2, text: '二', shown: [] },
  { held: 'nothing', kept: null, text: undefined, shown: [] },
  { held: 'a code that nobody can read', kept: '3', text: '', shown: [] },
  { held: 'a code of old', kept: 3, text: '三', shown: [{ text: '三', value: '3' }] },
  { held: 'a word of old', kept: '三', text: undefined, shown: [{ text: '三', value: '三' }] },
])('a record that holds $held adds these to the current choices: $shown', (record) =>
  expect(withStoredChoice(offeredChoices, record.kept, record.text)).toEqual([
    ...offeredChoices,
    ...record.shown,
  ]),
)
