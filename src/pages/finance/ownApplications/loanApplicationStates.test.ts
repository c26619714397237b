import { expect, test } from 'vitest'
import { matchesKeyword, toApplicationCard } from './loanApplicationStates'

const sent = { pid: '7', dkmc: '农机贷', groupName: 'ABC银行', jyztmc: '望春家庭农场', lyqd: 1 }

test('an application shows a dash for missing values and is pending until accepted', () => {
  expect(toApplicationCard(sent)).toMatchObject({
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
])('the search text "%s" matches the application: %s', (keyword, found) => {
  expect(matchesKeyword(toApplicationCard(sent), keyword)).toBe(found)
})
