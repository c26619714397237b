import { lengthOf } from '@/components/form/typedText'

const most = 5

/** Why a tag can't join those chosen; nothing when it can. */
export function refusalOfTag(tag: string, chosen: string[]) {
  if (chosen.length >= most) return '最多选择5个标签'
  if (chosen.includes(tag)) return '已含有该标签'
  return undefined
}

/** What is wrong with a tag that the user makes up. */
export function faultIn(tag: string) {
  if (!tag.trim()) return '请输入标签'
  return lengthOf(tag.trim()) > 8 ? '长度不超过8个字符' : undefined
}
