import { expect, test } from 'vitest'
import { matchesKeyword, toApplicationCard } from './loanApplicationStates'

const application = {
  pid: '7',
  dkmc: '农机贷',
  groupName: 'ABC银行',
  jyztmc: '望春家庭农场',
  lyqd: 1,
}

test('shows a dash for a missing application number, and an application as pending until it is accepted', () => {
  expect(toApplicationCard(application)).toMatchObject({
    productName: '农机贷',
    serialNo: '-',
    businessType: '客户申请',
    status: 'pending',
  })
  const accepted = toApplicationCard({ pid: '7', acceptState: '1' })
  expect(accepted).toMatchObject({ businessType: '机构申请', status: 'processed' })
})

test.each([
  ['', true],
  ['abc', true],
  ['望春', true],
  ['柑橘', false],
])('checks whether the search text "%s" matches the application: %s', (keyword, isMatch) => {
  expect(matchesKeyword(toApplicationCard(application), keyword)).toBe(isMatch)
})
