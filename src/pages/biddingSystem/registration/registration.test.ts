import { expect, test } from 'vitest'
import { formatFee, getFeeLines } from './registrationFees'
import { isAccepted } from './submissionReply'
import { supplementProblem } from './supplementProblem'

test.each([
  [12345.6, '12,345.6元'],
  ['1234567.5', '1,234,567.5元'],
  [undefined, '待定'],
  [0, '0元'],
  ['面议', '面议'],
])('formats the amount %s as %s', (amount, text) => expect(formatFee(amount)).toBe(text))

test('lists only the fees that are due', () => {
  const fees = { sfjnbzj: 1, bzj: 100, sfbmf: '0', bmf: 20, sfjzf: '1', jzf: '按成交价收取' }
  expect(getFeeLines(fees)).toEqual(['保证金：100元', '鉴证服务费：按成交价收取'])
})

test.each([
  [{ code: 200 }, true],
  [{ code: 500, success: true }, true],
  [{ code: 200, success: false }, false],
  [{ code: 500 }, false],
])('checks whether the response %o accepts the submission', (reply, accepted) =>
  expect(isAccepted(reply)).toBe(accepted),
)

test('shows an error if required documents are missing, or if there are more than ten', () => {
  const createUploads = (count: number) => ({ tiles: Array<never>(count), errorText: undefined })
  expect(supplementProblem({ ifRequiredFj: 1 }, createUploads(0))).toBe('请上传补充资料后再提交！')
  expect(supplementProblem({ ifRequiredFj: '0' }, createUploads(0))).toBeUndefined()
  expect(supplementProblem({}, createUploads(10))).toBeUndefined()
  expect(supplementProblem({}, createUploads(11))).toBe('文件数量不能超过10个！')
})
