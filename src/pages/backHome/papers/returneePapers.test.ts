/*
 * Checks `identityCard.findError`, which returns false for a valid number and also for an empty
 * one.
 */
import { expect, test } from 'vitest'
import { identityCard } from './returneePapers'

test.each([
  ['', true],
  ['43010819870914098X', true],
  ['4301081987091409', false],
  ['430108198713140986', false],
  ['430108178709140986', false],
])('the identity card number "%s" is valid: %s', (number, isValid) => {
  expect(!identityCard.findError(number)).toBe(isValid)
})
