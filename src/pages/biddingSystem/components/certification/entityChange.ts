import type { OwnEntityRecord } from '@/api/certification'

export type Contact = Pick<OwnEntityRecord, 'lxr' | 'lxdh' | 'addr'>
export type Account = Pick<OwnEntityRecord, 'kfyh' | 'yhzh'>

const isLong = (text: string) => text.length > 50

/** What keeps the change from being saved; nothing when it may go. An address may be long. */
export const problemInContact = ({ lxr, lxdh }: Contact) =>
  [lxr, lxdh].some(isLong) ? '每项最大输入50字符！' : undefined

export function problemInAccount({ kfyh, yhzh }: Account) {
  if ([kfyh, yhzh].some(isLong)) return '每项最大输入50字符！'
  return kfyh && yhzh ? undefined : '信息不能为空！'
}
