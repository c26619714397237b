import type { ApiReply } from '@/api/client/request'
import type { WordReview } from '@/api/farm/classroomCalls'
import { refused } from '@/app/outcome'

export type Finding = NonNullable<WordReview['data']>[number]

/**
 * The words for which the server has held a text back. Its reply is a success all the same; without
 * such words the text is stored.
 */
export function findingsIn({ code, data }: ApiReply<WordReview | null>): Finding[] | undefined {
  return code === 200 && String(data?.flag) === '1' ? (data?.data ?? []) : undefined
}

const labels: Partial<Record<string, string>> = {
  comment: '评论内容：',
  title: '标题：',
  content: '内容：',
}

/** What the popup says about a finding; empty where it names no text that the user has typed. */
export function wordsOf({ field, word }: Finding) {
  const label = labels[field]
  if (!label) return ''
  return label + (field === 'content' ? word.replace(/^,/, '') : word)
}

/** The notice names them to the author; if he has left meanwhile, he reads them all the same. */
export const refusedFor = (findings: Finding[]) =>
  refused(['涉及敏感词汇', ...findings.map(wordsOf).filter(Boolean)].join('\n'), { isShown: true })
