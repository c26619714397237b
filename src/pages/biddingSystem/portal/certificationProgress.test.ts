import { expect, test } from 'vitest'
import { certificationStep } from './certificationProgress'

const person = { jyztDto: { xzText: '自然人' } as never }

test.each([
  [{ ...person, shzt: '0' }, { message: '用户实名认证审核中！' }],
  [{ shzt: '2' }, { message: '用户实名认证审核未通过，请重新提交认证！', begins: true }],
  [{ shzt: '3' }, { begins: true }],
  [{ shzt: '' }, { begins: true }],
  [{ ...person, shzt: '1' }, { type: 1 }],
  [{ shzt: '1' }, { type: 2 }],
  [undefined, { type: 2 }],
])('the next certification step for %o is %o', (profile, step) => {
  expect(certificationStep(profile)).toEqual(step)
})
