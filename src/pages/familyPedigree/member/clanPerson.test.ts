import { expect, test } from 'vitest'
import { getFullName, isDead } from './clanPerson'

test('the full name omits an unknown surname', () => {
  const unknownName = null as unknown as undefined
  expect(getFullName({ lastName: unknownName, firstName: '忠' })).toBe('忠')
  expect(getFullName({ lastName: '田', firstName: '忠' })).toBe('田忠')
})

test.each([
  [0, true],
  ['0', true],
  [1, false],
  [null, false],
  ['', false],
])('with isAlive %j, isDead returns %s', (isAlive, dead) => expect(isDead(isAlive)).toBe(dead))
