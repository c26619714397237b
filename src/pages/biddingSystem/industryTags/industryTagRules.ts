import { countCharacters } from '@/components/form/typedText'

const maxTags = 5

/** Returns why a tag can't be added; undefined if it can. */
export function addTagError(tag: string, chosen: string[]) {
  if (chosen.length >= maxTags) return '最多选择5个标签'
  if (chosen.includes(tag)) return '已含有该标签'
  return undefined
}

/** Returns what is wrong with a custom tag; undefined if it is valid. */
export function tagTextError(tag: string) {
  if (!tag.trim()) return '请输入标签'
  return countCharacters(tag.trim()) > 8 ? '长度不超过8个字符' : undefined
}
