import type { FieldRule } from 'vant'
import { requiredRule } from '@/components/form/fieldRules'
import { identityNumberPattern } from '@/utils/identityNumberPattern'

export const identityNumberRules: FieldRule[] = [
  requiredRule('身份证号码必须填写'),
  {
    validator: (text: string) => text.length === 18,
    message: '请输入18位的有效身份证号码',
  },
  { pattern: identityNumberPattern, message: '请输入有效的身份证号码' },
]
