import type { OwnEntityRecord } from '@/api/people/certificationCalls'
import { lengthOf } from '@/components/form/typedText'

type Contact = Pick<OwnEntityRecord, 'lxr' | 'lxdh' | 'addr'>
type Account = Pick<OwnEntityRecord, 'kfyh' | 'yhzh'>

/** Whether a text is too long. A stored text may stay as it is. */
const isLong = (text: string, stored: string | null | undefined) =>
  lengthOf(text) > 50 && text !== stored

/** Returns why the change can't be saved; undefined if it can. The address may be long. */
export const problemInContact = ({ lxr, lxdh }: Contact, stored?: Partial<Contact>) =>
  isLong(lxr, stored?.lxr) || isLong(lxdh, stored?.lxdh) ? '每项最大输入50字符！' : undefined

export function problemInAccount({ kfyh, yhzh }: Account, stored?: Partial<Account>) {
  if (isLong(kfyh, stored?.kfyh) || isLong(yhzh, stored?.yhzh)) return '每项最大输入50字符！'
  return kfyh && yhzh ? undefined : '信息不能为空！'
}
