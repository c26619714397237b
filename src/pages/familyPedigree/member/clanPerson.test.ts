import { expect, test } from 'vitest'
import { fullName, isDead } from './clanPerson'

test('a part of the name that nobody knows leaves no mark', () => {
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
])('isAlive %j: dead is %s', (isAlive, dead) => expect(isDead(isAlive)).toBe(dead))
