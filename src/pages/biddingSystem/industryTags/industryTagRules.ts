import { countCharacters } from '@/components/form/typedText'

const maxTagCount = 5

/** Returns why a tag can't be added; undefined if it can. */
export function getAddTagError(tag: string, selectedTags: string[]) {
  if (selectedTags.length >= maxTagCount) return '最多选择5个标签'
  if (selectedTags.includes(tag)) return '已含有该标签'
  return undefined
}

/** Returns what is wrong with a custom tag; undefined if it is valid. */
export function validateTagText(tag: string) {
  if (!tag.trim()) return '请输入标签'
  return countCharacters(tag.trim()) > 8 ? '长度不超过8个字符' : undefined
}
