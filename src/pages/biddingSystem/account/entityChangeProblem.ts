import type { OwnEntityRecord } from '@/api/people/certificationCalls'
import { countCharacters } from '@/components/form/typedText'

type Contact = Pick<OwnEntityRecord, 'lxr' | 'lxdh' | 'addr'>
type Account = Pick<OwnEntityRecord, 'kfyh' | 'yhzh'>

/** Whether a text is too long. A stored text may stay as it is. */
const isTooLong = (text: string, stored: string | null | undefined) =>
  countCharacters(text) > 50 && text !== stored

/** Returns why the change can't be saved; undefined if it can. The address may be long. */
export const validateContact = ({ lxr, lxdh }: Contact, stored?: Partial<Contact>) =>
  isTooLong(lxr, stored?.lxr) || isTooLong(lxdh, stored?.lxdh) ? '每项最大输入50字符！' : undefined

export function validateAccount({ kfyh, yhzh }: Account, stored?: Partial<Account>) {
  if (isTooLong(kfyh, stored?.kfyh) || isTooLong(yhzh, stored?.yhzh)) return '每项最大输入50字符！'
  return kfyh && yhzh ? undefined : '信息不能为空！'
}
