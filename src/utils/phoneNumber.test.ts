import { expect, test } from 'vitest'
import { normalizePhone, phonePattern } from './phoneNumber'

test.each([
  ['13800000003', true],
  ['12800000003', false],
  ['138000000031', false],
  ['138 0000 0003', false],
  ['0731-1234567', true],
  ['0731-8412345', true],
  ['073184123456', true],
  ['01012345678', true],
  ['4001234567', true],
  ['4006123456', true],
  ['4002123456', false],
  ['4002234567', false],
  ['400-812-3456', true],
  ['400-8123456', false],
  ['请打 13800000003', false],
])('whether %s is a valid phone number: %s', (phone, isValid) => {
  expect(phonePattern.test(phone)).toBe(isValid)
})

test.each([
  ['138 0013 8000', '13800138000'],
  ['+86 138-0013-8000', '13800138000'],
  ['\u202d138 0013 8000\u202c', '13800138000'],
  ['１３８００１３８０００', '13800138000'],
  ['(0731) 8234 5678', '073182345678'],
  ['0731–82345678', '0731-82345678'],
  ['400-820-8820', '400-820-8820'],
  // Incomplete numbers, while the user is typing, and text that isn't a single number.
  ['138 00', '13800'],
  ['0731-823456', '0731-823456'],
  ['13800138000 13900139000', '13800138000 13900139000'],
  ['请打 138 0013 8000', '请打 138 0013 8000'],
])('normalizes %j to %j', (input, normalized) => {
  expect(normalizePhone(input)).toBe(normalized)
})
