import { expect, test } from 'vitest'
import { telephone } from './phoneNumber'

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
])('%s can be called: %s', (phone, can) => {
  expect(telephone.test(phone)).toBe(can)
})
