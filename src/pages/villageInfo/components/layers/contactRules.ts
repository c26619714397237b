import type { FieldRule } from 'vant'
import { isMobilePhone } from '@/utils/phone'

/** Nobody has to be named; who is, has a name of two to four characters. */
export const personRule: FieldRule = {
  validator: (name: string) => !name || (name.length >= 2 && name.length <= 4),
  message: '请填写正确的联系人姓名',
}

export const mobileRule: FieldRule = {
  validator: (phone: string) => !phone || isMobilePhone(phone),
  message: '请填写正确的联系电话',
}
