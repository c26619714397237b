import type { RegistrationStep } from '@/api/trading/registrationCalls'

/** Steps from registration to result. The server sends only the steps reached so far. */
const names = [
  '提交报名申请',
  '通过资格审查',
  '提交缴费凭证',
  '已缴费',
  '报名成功',
  '竞价开始',
  '竞价结果',
]

/** Index of each step. */
export const place = {
  registered: 0,
  checked: 1,
  vouchers: 2,
  paid: 3,
  admitted: 4,
  bidding: 5,
  result: 6,
}

export const wholeWay = (reached: RegistrationStep[]): RegistrationStep[] => [
  ...reached,
  ...names.slice(reached.length).map((name) => ({ name, showTime: '', zt: 0 })),
]

const stateAt = (steps: RegistrationStep[], at: number) => Number(steps[at]?.zt)

/** Whether the documents aren't approved yet and can be submitted again. */
export const isUnderReview = (steps: RegistrationStep[]) => stateAt(steps, place.checked) !== 2
export const isFeePaid = (steps: RegistrationStep[]) => stateAt(steps, place.paid) === 2
export const owesVouchers = (steps: RegistrationStep[]) => stateAt(steps, place.vouchers) === 1
export const isAdmitted = (steps: RegistrationStep[]) => stateAt(steps, place.admitted) === 2

/** States (`zt`) in which a step's details can be opened. */
const openIn: Partial<Record<number, number[]>> = {
  [place.registered]: [1, 2, 3],
  [place.vouchers]: [1, 2],
  [place.bidding]: [1],
  [place.result]: [2],
}
export const canOpen = (steps: RegistrationStep[], at: number) =>
  !!openIn[at]?.includes(stateAt(steps, at))
