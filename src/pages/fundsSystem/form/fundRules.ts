/*
 * Holds the validation rules of the fund forms, keyed by field name. Rules for typed text pass
 * through `validateOnChange`, while choices get the plain required rule.
 */
import type { FieldRule } from 'vant'
import { requiredRule, validateOnChange } from '@/components/form/fieldRules'
import { isMobilePhone } from '@/utils/phoneNumber'
import type { ChoiceField } from './fundDictionaries'

/**
 * Vant checks a field's rules in order and reports the first failure, so the required rule is
 * passed before any format rule.
 */
const toImmediateRules = (...rules: FieldRule[]) => rules.map(validateOnChange)

/**
 * The pattern for `returnPercentage` limits only the length: "12.5" passes, "1234567" has seven
 * characters and fails.
 */
export const textRules = {
  fundName: toImmediateRules(requiredRule('资金名称必须填写')),
  totalAmount: toImmediateRules(requiredRule('资金总额必须填写')),
  useDuration: toImmediateRules(requiredRule('资金使用期限必须填写')),
  returnPercentage: toImmediateRules(requiredRule('期待收益必须填写'), {
    pattern: /^.{1,6}$/,
    message: '最大输入6字符！',
  }),
  fundDescription: toImmediateRules(requiredRule('资金说明必须填写')),
  contactPerson: toImmediateRules(requiredRule('联系人必须填写')),
  contactNumber: toImmediateRules(requiredRule('联系方式必须填写'), {
    validator: isMobilePhone,
    message: '请输入正确的手机号！',
  }),
  contactAddress: toImmediateRules(requiredRule('联系地址必须填写')),
}

/** Both forms use the same messages, although some of their labels differ. */
export const choiceRules: Record<ChoiceField, FieldRule[]> = {
  sourceOfFunds: [requiredRule('资金来源必须选择')],
  investmentDirection: [requiredRule('资金投向必须选择')],
  investmentMethod: [requiredRule('资金投入方式必须选择')],
  returnMethod: [requiredRule('资金回报方式必须选择')],
}
