import type { OwnEntityRecord } from '@/api/people/certificationCalls'
import { countCharacters } from '@/components/form/typedText'

type Contact = Pick<OwnEntityRecord, 'lxr' | 'lxdh' | 'addr'>
type BankAccount = Pick<OwnEntityRecord, 'kfyh' | 'yhzh'>

/** Whether a changed text has more than 50 characters. */
const isTooLong = (text: string, stored: string | null | undefined) =>
  countCharacters(text) > 50 && text !== stored

/** Returns why the change can't be saved; undefined if it can. The address may have any length. */
export const validateContact = ({ lxr, lxdh }: Contact, stored?: Partial<Contact>) =>
  isTooLong(lxr, stored?.lxr) || isTooLong(lxdh, stored?.lxdh) ? '每项最大输入50字符！' : undefined

export function validateBankAccount({ kfyh, yhzh }: BankAccount, stored?: Partial<BankAccount>) {
  if (isTooLong(kfyh, stored?.kfyh) || isTooLong(yhzh, stored?.yhzh)) return '每项最大输入50字符！'
  return kfyh && yhzh ? undefined : '信息不能为空！'
}
