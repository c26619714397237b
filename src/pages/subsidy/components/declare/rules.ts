import type { FieldRule } from 'vant'
import { needed } from '@/components/fieldRules'
import { isMobilePhone } from '@/utils/phone'

const withoutCountry = (phone: string) => phone.replace(/^(\+86|0086)/, '')

export const phoneRules: FieldRule[] = [
  needed('联系电话必须填写'),
  {
    validator: (phone: string) => withoutCountry(phone).length <= 11,
    message: '最大输入11字符！',
  },
  {
    validator: (phone: string) => isMobilePhone(withoutCountry(phone)),
    message: '请输入正确的手机号！',
  },
]

/** `plotArea`: what the plot measures, in mu. */
export const plantedAreaRules = (plotArea: string | number): FieldRule[] => [
  needed('请输入种植面积'),
  { validator: (area: string) => Number.isFinite(Number(area)), message: '请输入有效数字' },
  {
    validator: (area: string) => Number(area) <= Number(plotArea),
    message: `不能超过地块面积 ${plotArea} 亩`,
  },
  { validator: (area: string) => Number(area) > 0, message: '必须大于0' },
]
