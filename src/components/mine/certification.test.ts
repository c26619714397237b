import { expect, test } from 'vitest'
import { certificationOf } from './certification'

const begin = '/pages/biddingSystem/home/authentication/subject'

test.each([
  ['0', '认证审核中', undefined],
  ['1', '认证通过', '/pages/businessEntity/my/businessEntityInfo'],
  ['2', '已驳回，请重新认证', begin],
  ['3', '未认证', begin],
  ['', '未认证', begin],
  [undefined, '未认证', begin],
])('state %j reads %s and leads to %s', (state, text, route) => {
  const certification = certificationOf(state)
  expect([certification.text, certification.route]).toEqual([text, route])
})
