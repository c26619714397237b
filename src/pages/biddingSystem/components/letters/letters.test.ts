import { expect, test } from 'vitest'
import { contactPhone } from './contactPhone'
import { ownLetterName } from './letterTypes'

test.each([
  ['13800000003', true],
  ['12800000003', false],
  ['138000000031', false],
  ['0731-8412345', true],
  ['073184123456', true],
  ['4001234567', true],
  ['4002234567', false],
  ['400-812-3456', true],
  ['请打 13800000003', false],
])('%s can be called back: %s', (phone, right) => {
  expect(contactPhone.test(phone)).toBe(right)
})

test('a writer finds his letters by the words under which he wrote them', () => {
  expect(['1', '2', '3', '4', 1].map(ownLetterName)).toEqual([
    ...['意见建议', '投诉请求', '我要提问', '仲裁纠纷', '仲裁纠纷'],
  ])
})
