import type { RegistrationStep } from '@/api/trading/registrationCalls'

/** Steps from registration to result. The server sends only the steps reached so far. */
const stepNames = [
  '提交报名申请',
  '通过资格审查',
  '提交缴费凭证',
  '已缴费',
  '报名成功',
  '竞价开始',
  '竞价结果',
]

export const stepIndex = {
  registered: 0,
  checked: 1,
  vouchers: 2,
  paid: 3,
  admitted: 4,
  bidding: 5,
  result: 6,
}

export const addRemainingSteps = (reachedSteps: RegistrationStep[]): RegistrationStep[] => [
  ...reachedSteps,
  ...stepNames.slice(reachedSteps.length).map((name) => ({ name, showTime: '', zt: 0 })),
]

const stateAt = (steps: RegistrationStep[], index: number) => Number(steps[index]?.zt)

export const isApproved = (steps: RegistrationStep[]) => stateAt(steps, stepIndex.checked) === 2
export const isFeePaid = (steps: RegistrationStep[]) => stateAt(steps, stepIndex.paid) === 2
export const owesVouchers = (steps: RegistrationStep[]) => stateAt(steps, stepIndex.vouchers) === 1
export const isAdmitted = (steps: RegistrationStep[]) => stateAt(steps, stepIndex.admitted) === 2

/** States (`zt`) in which each step can be opened. */
const openableStates: Partial<Record<number, number[]>> = {
  [stepIndex.registered]: [1, 2, 3],
  [stepIndex.vouchers]: [1, 2],
  [stepIndex.bidding]: [1],
  [stepIndex.result]: [2],
}
export const canOpen = (steps: RegistrationStep[], index: number) =>
  !!openableStates[index]?.includes(stateAt(steps, index))
