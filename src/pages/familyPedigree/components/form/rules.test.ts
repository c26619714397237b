import { expect, test } from 'vitest'
import { isPhone } from './rules'

test.each([
  ['13800000003', true],
  ['12800000003', false],
  ['0731-1234567', true],
  ['01012345678', true],
  ['4006123456', true],
  ['400-812-3456', true],
  ['400-8123456', false],
  ['4002123456', false],
  ['138 0000 0003', false],
])('%s can be called: %s', (phone, can) => {
  expect(isPhone(phone)).toBe(can)
})
