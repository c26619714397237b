import type { LengthRule } from '@/components/form/fieldRules'
import { isShortName } from '@/components/form/typedText'
import { isMobilePhone } from '@/utils/phoneNumber'

/** Rule for the name of a contact person: optional, two to four characters. */
export const contactNameRule: LengthRule = {
  maxLength: 4,
  validator: (name) => !name || isShortName(String(name)),
  message: '请填写正确的联系人姓名',
}

export const mobileRule: LengthRule = {
  maxLength: 11,
  validator: (phone) => !phone || isMobilePhone(String(phone)),
  message: '请填写正确的联系电话',
}
