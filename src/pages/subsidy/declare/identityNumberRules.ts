import type { FieldRule } from 'vant'
import { needed } from '@/components/form/fieldRules'

/** Region, birthday, serial number, check digit. */
const identityNumber = /^[1-9]\d{5}(18|19|20)\d{2}(0[1-9]|1[0-2])(0[1-9]|[12]\d|3[01])\d{3}[\dXx]$/

export const identityRules: FieldRule[] = [
  needed('身份证号码必须填写'),
  {
    validator: (text: string) => text.length === 18,
    message: '请输入18位的有效身份证号码',
  },
  { pattern: identityNumber, message: '请输入有效的身份证号码' },
]
