import { expect, test } from 'vitest'
import { getHeading } from './compass'

test.each([
  ['flat, top to the north', 0, 0, 0, 0],
  ['flat, top to the east', 270, 0, 0, 90],
  ['upright, camera to the west', 90, 90, 0, 270],
  ['tilted towards the user, to the south', 180, 45, 0, 180],
  ['no sensor values', null, null, null, undefined],
])('returns the heading of a phone: %s', (_, alpha, beta, gamma, heading) => {
  expect(getHeading({ alpha, beta, gamma })).toBe(heading)
})

test('uses the compass heading from iOS if available', () => {
  const angles = { alpha: 10, beta: 0, gamma: 0 }
  expect(getHeading({ ...angles, webkitCompassHeading: 359.7 })).toBe(0)
})
