import type { FieldRule } from 'vant'
import { atOnce, needed } from '@/components/form/fieldRules'
import { isMobilePhone } from '@/utils/phoneNumber'
import type { ChoiceField } from './fundWords'

const typed = (...rules: FieldRule[]) => rules.map(atOnce)

export const typedRules = {
  fundName: typed(needed('资金名称必须填写')),
  totalAmount: typed(needed('资金总额必须填写')),
  useDuration: typed(needed('资金使用期限必须填写')),
  returnPercentage: typed(needed('期待收益必须填写'), {
    pattern: /^.{1,6}$/,
    message: '最大输入6字符！',
  }),
  fundDescription: typed(needed('资金说明必须填写')),
  contactPerson: typed(needed('联系人必须填写')),
  contactNumber: typed(needed('联系方式必须填写'), {
    validator: isMobilePhone,
    message: '请输入正确的手机号！',
  }),
  contactAddress: typed(needed('联系地址必须填写')),
}

/** Both forms use the same messages, although their labels differ. */
export const choiceRules: Record<ChoiceField, FieldRule[]> = {
  sourceOfFunds: [needed('资金来源必须选择')],
  investmentDirection: [needed('资金投向必须选择')],
  investmentMethod: [needed('资金投入方式必须选择')],
  returnMethod: [needed('资金回报方式必须选择')],
}
