import { expect, test } from 'vitest'
import { fullName, isDead } from './clanPerson'

test('the full name leaves out an unknown part', () => {
  const unknown = null as unknown as undefined
  expect(fullName({ lastName: unknown, firstName: '忠' })).toBe('忠')
  expect(fullName({ lastName: '田', firstName: '忠' })).toBe('田忠')
})

test.each([
  [0, true],
  ['0', true],
  [1, false],
  [null, false],
  ['', false],
])('isAlive %j means dead: %s', (isAlive, dead) => expect(isDead(isAlive)).toBe(dead))
