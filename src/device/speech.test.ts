import { expect, test } from 'vitest'
import { portionsOf } from './speech'

test('splits a long text for the speech engine without losing words', () => {
  const text = `${'春耕开始了。'.repeat(60)}\n${'长'.repeat(450)}`
  const portions = portionsOf(text)
  expect(portions.join('').replace(/\s/g, '')).toBe(text.replace(/\s/g, ''))
  expect(Math.max(...portions.map((portion) => portion.length))).toBeLessThanOrEqual(205)
  expect(portionsOf(' \n ')).toEqual([])
})
