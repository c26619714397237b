import type { FieldRule } from 'vant'
import { needed, upTo } from '@/components/fieldRules'
import { isMobilePhone } from '@/utils/phone'

/** A rule that speaks up while the user types. */
export const atOnce = (rule: FieldRule): FieldRule => ({ ...rule, trigger: ['onChange', 'onBlur'] })

/** For names of people and of pedigrees. */
export const nameRules = (missing: string, tooLong: string) => [
  atOnce(needed(missing)),
  atOnce({ ...upTo(10), message: tooLong }),
]

const landline = /^0\d{2,3}-?\d{7,8}$/
const service = /^400(?:[016-9]\d{6}|-[016-9]\d{2}-\d{4})$/

/** A mobile phone, a landline with its area code or a 400 number. */
export const isPhone = (text: string) =>
  isMobilePhone(text) || landline.test(text) || service.test(text)
