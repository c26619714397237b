import type { LoanProduct } from '@/api/money/ruralFinanceCalls'
import { navigateTo } from '@/app/pageStack'

export const tagNames: Record<string, string | undefined> = {
  1: '手续简单',
  2: '利率低',
  3: '额度高',
  4: '灵活快捷',
}

/** Splits a product's tag codes, such as "1,3". */
export const tagCodesOf = (tag: LoanProduct['tag'] | undefined) =>
  String(tag ?? '')
    .split(',')
    .filter(Boolean)

/** Returns the lender's name, with the branch if it is known: "云禾农村商业银行-霖渚县分行". */
export const formatLender = (
  name: string | null | undefined,
  branchRegion: string | null | undefined,
) => (name || '--') + (branchRegion ? `-${branchRegion}分行` : '')

/** Returns the number of applicants; 0 if it isn't numeric. */
export const getApplicantCount = ({ applyNums }: LoanProduct) => Number(applyNums) || 0

export const openProduct = ({ id, tag }: LoanProduct) =>
  navigateTo('/pages/finance/home/bankDetail', { id, tag: tagCodesOf(tag).join() })
