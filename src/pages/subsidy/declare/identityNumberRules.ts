import type { FieldRule } from 'vant'
import { needed } from '@/components/form/fieldRules'
import { identityNumber } from '@/utils/identityNumber'

export const identityRules: FieldRule[] = [
  needed('身份证号码必须填写'),
  {
    validator: (text: string) => text.length === 18,
    message: '请输入18位的有效身份证号码',
  },
  { pattern: identityNumber, message: '请输入有效的身份证号码' },
]
