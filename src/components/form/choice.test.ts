import { expect, test } from 'vitest'
import { createTextChoices, withStoredChoice } from './choice'

const offeredChoices = createTextChoices(['1', '2'])

test.each([
  { content: 'an offered code, as a number', storedValue: 2, text: '二', added: [] },
  { content: 'no value', storedValue: null, text: undefined, added: [] },
  { content: 'a removed code without a label', storedValue: '3', text: '', added: [] },
  {
    content: 'a removed code with a label',
    storedValue: 3,
    text: '三',
    added: [{ text: '三', value: '3', isStored: true }],
  },
  {
    content: 'a removed label',
    storedValue: '三',
    text: undefined,
    added: [{ text: '三', value: '三', isStored: true }],
  },
])('adds a stored value only if it has a text and isn’t offered: $content', (record) =>
  expect(withStoredChoice(offeredChoices, record.storedValue, record.text)).toEqual([
    ...offeredChoices,
    ...record.added,
  ]),
)
