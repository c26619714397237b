import type { FieldRule } from 'vant'
import { requiredRule } from '@/components/form/fieldRules'
import { isMobilePhone } from '@/utils/phoneNumber'

const removeCountryCode = (phone: string) => phone.replace(/^(\+86|0086)/, '')

export const phoneRules: FieldRule[] = [
  requiredRule('联系电话必须填写'),
  {
    validator: (phone: string) => removeCountryCode(phone).length <= 11,
    message: '最大输入11字符！',
  },
  {
    validator: (phone: string) => isMobilePhone(removeCountryCode(phone)),
    message: '请输入正确的手机号！',
  },
]

const positiveRule: FieldRule = {
  validator: (amount: string) => Number(amount) > 0,
  message: '必须大于0',
}

/** Rules for the number of plots, if the user types it instead of selecting plots on the map. */
export const plotCountRules: FieldRule[] = [
  requiredRule('地块数量必须填写'),
  { pattern: /^\d+$/, message: '请输入整数' },
  positiveRule,
]
export const totalAreaRules: FieldRule[] = [requiredRule('种植面积必须填写'), positiveRule]

/** `plotArea`: area of the plot, in mu. */
export const plantedAreaRules = (plotArea: string | number): FieldRule[] => [
  requiredRule('请输入种植面积'),
  { validator: (area: string) => Number.isFinite(Number(area)), message: '请输入有效数字' },
  {
    validator: (area: string) => Number(area) <= Number(plotArea),
    message: `不能超过地块面积 ${plotArea} 亩`,
  },
  positiveRule,
]
