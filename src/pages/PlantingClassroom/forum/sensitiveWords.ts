import type { ApiReply } from '@/api/client/request'
import type { WordReview } from '@/api/farm/classroomCalls'
import { createRefusal } from '@/app/outcome'

export type SensitiveWord = NonNullable<WordReview['data']>[number]

/**
 * Returns the sensitive words because of which the server has refused a text, otherwise undefined. The response's code
 * is 200 even after such a refusal.
 */
export function getSensitiveWords({
  code,
  data,
}: ApiReply<WordReview | null>): SensitiveWord[] | undefined {
  return code === 200 && String(data?.flag) === '1' ? (data?.data ?? []) : undefined
}

const labels: Partial<Record<string, string>> = {
  comment: '评论内容：',
  title: '标题：',
  content: '内容：',
}

/** Returns a line with a field's label and its sensitive words; "" for fields without typed text, such as photos. */
export function formatSensitiveWord({ field, word }: SensitiveWord) {
  const label = labels[field]
  if (!label) return ''
  return label + (field === 'content' ? word.replace(/^,/, '') : word)
}

/** Creates a refusal that lists the words. Only authors who have left the page see it, because they miss the notice. */
export const createSensitiveWordsRefusal = (words: SensitiveWord[]) =>
  createRefusal(['涉及敏感词汇', ...words.map(formatSensitiveWord).filter(Boolean)].join('\n'), {
    isShown: true,
  })
