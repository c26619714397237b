import { expect, test } from 'vitest'
import { splitText } from './speech'

test('splits a long text into short portions without losing characters', () => {
  const text = `${'春耕开始了。'.repeat(60)}\n${'长'.repeat(450)}`
  const portions = splitText(text)
  expect(portions.join('').replace(/\s/g, '')).toBe(text.replace(/\s/g, ''))
  expect(Math.max(...portions.map((portion) => portion.length))).toBeLessThanOrEqual(205)
  expect(splitText(' \n ')).toEqual([])
})
