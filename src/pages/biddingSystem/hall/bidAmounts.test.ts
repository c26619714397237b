import { expect, test } from 'vitest'
import {
  type BidContext,
  formatBidAmount,
  type HallMode,
  isAtLimit,
  lowerAmount,
  raiseAmount,
  suggestAmount,
  validateAmount,
} from './bidAmounts'

/** Start price 100 and current price 120, or, in `down` mode, 200 and 100. The step is 10. */
const createContext = (mode: HallMode, changes: Partial<BidContext> = {}): BidContext => ({
  mode,
  startPrice: mode === 'down' ? 200 : 100,
  step: 10,
  currentPrice: mode === 'down' ? 100 : 120,
  hasBids: true,
  hasPriority: false,
  ...changes,
})
const withoutBids = (startPrice: number) => ({ hasBids: false, currentPrice: startPrice })
const withPriority = { hasPriority: true }
const smallSteps = { startPrice: 0.1, step: 0.1, currentPrice: 0.3 }

const stepError = (mode: HallMode) => `价格需为${mode === 'down' ? '降' : '加'}价幅度的倍数！`
const tooLowError = '价格不能低于当前价！'
const tooHighError = '价格不能高于当前价！'

test.each<[HallMode, string, Partial<BidContext>, string, string?]>([
  ['up', '125', {}, '130.00', stepError('up')],
  ['up', '120', {}, '130.00', tooLowError],
  ['up', '120', withPriority, '120.00'],
  ['up', '110', {}, '130.00', tooLowError],
  ['up', '110', withPriority, '120.00', tooLowError],
  ['up', '140', {}, '140.00'],
  ['up', '100', withoutBids(100), '100.00'],
  ['up', '130.001', {}, '130.00', stepError('up')],
  ['up', '', {}, '130.00', tooLowError],
  ['up', '0.7', smallSteps, '0.70'],
  ['up', '130', { step: 0 }, '120.00', stepError('up')],
  ['down', '90', {}, '90.00'],
  ['down', '95', {}, '90.00', stepError('down')],
  ['down', '100', {}, '90.00', tooHighError],
  ['down', '200', withoutBids(200), '200.00'],
  ['down', '210', withoutBids(200), '200.00', tooHighError],
  ['down', '100', withPriority, '100.00'],
  ['up', '90', withoutBids(100), '100.00', tooLowError],
  ['down', '0', {}, '0'],
  ['down', '', {}, '90.00', '请输入出价金额'],
  ['down', '-50', {}, '90.00', '请输入出价金额'],
  ['down', '1,2', {}, '90.00', '请输入出价金额'],
  ['up', '1,200.00', {}, '1200.00'],
  ['up', '１２００', {}, '1200.00'],
  ['once', '1,200.', {}, '1200'],
  ['once', '', {}, '0', '价格不能低于0！'],
  ['once', '99.99', {}, '99.99'],
  ['once', '101.5', {}, '101.5'],
])(
  '%s mode: validates the amount "%s" with the context changes %o',
  (mode, entry, changes, amount, errorText) => {
    expect(validateAmount(entry, createContext(mode, changes))).toEqual({ amount, errorText })
  },
)

test.each<[HallMode, Partial<BidContext>, string]>([
  ['up', {}, '130'],
  ['up', withPriority, '120.00'],
  ['up', withoutBids(100), '100.00'],
  ['up', smallSteps, '0.4'],
  ['down', {}, '90'],
  ['down', { currentPrice: 5 }, '0'],
  ['once', {}, '100.00'],
])('%s mode: with the context changes %o, suggests %s', (mode, changes, amount) => {
  expect(suggestAmount(createContext(mode, changes))).toBe(amount)
})

test.each<[HallMode, string, Partial<BidContext>, string, string]>([
  ['up', '130', {}, '140.00', '130.00'],
  ['up', '150', {}, '160.00', '140.00'],
  ['up', '', {}, '130.00', '0.00'],
  ['up', '130', withPriority, '140.00', '120.00'],
  ['down', '90', {}, '90.00', '80.00'],
  ['down', '70', {}, '80.00', '60.00'],
  ['down', '5', {}, '15.00', '0.00'],
  ['down', '', {}, '90.00', '0.00'],
  ['down', '200', withoutBids(200), '200.00', '190.00'],
  ['once', '115', {}, '125', '105'],
  ['once', '105', {}, '115', '100'],
  ['once', '50', {}, '60', '50'],
])(
  '%s mode: from "%s" with the context changes %o, a tap on "+" leads to %s, and a tap on "−" to %s',
  (mode, entry, changes, up, down) => {
    expect(raiseAmount(entry, createContext(mode, changes))).toBe(up)
    expect(lowerAmount(entry, createContext(mode, changes))).toBe(down)
  },
)

test("detects when the amount can't be raised or lowered further", () => {
  expect(isAtLimit('lower', '130', createContext('up'))).toBe(true)
  expect(isAtLimit('lower', '140', createContext('up'))).toBe(false)
  expect(isAtLimit('raise', '90', createContext('down'))).toBe(true)
  expect(isAtLimit('raise', '80', createContext('down'))).toBe(false)
  expect(isAtLimit('lower', '100', createContext('up', withoutBids(100)))).toBe(true)
})

test('formats the amount of a sent bid with two decimals', () => {
  expect(['105', '0.1', '', 'x', '-5'].map(formatBidAmount)).toEqual([
    '105.00',
    '0.10',
    '0.00',
    '0.00',
    '0.00',
  ])
})
