import { expect, test } from 'vitest'
import { getCertificationStep } from './certificationProgress'

const person = { jyztDto: { xzText: '自然人' } as never }

test.each([
  [{ ...person, shzt: '0' }, { message: '用户实名认证审核中！' }],
  [
    { shzt: '2' },
    { message: '用户实名认证审核未通过，请重新提交认证！', opensCertification: true },
  ],
  [{ shzt: '3' }, { opensCertification: true }],
  [{ shzt: '' }, { opensCertification: true }],
  [{ ...person, shzt: '1' }, { type: 1 }],
  [{ shzt: '1' }, { type: 2 }],
  [undefined, { type: 2 }],
])('if the profile is %o, a tap on "认证信息" results in %o', (profile, step) => {
  expect(getCertificationStep(profile)).toEqual(step)
})
