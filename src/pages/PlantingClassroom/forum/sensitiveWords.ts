import type { ApiReply } from '@/api/client/request'
import type { WordReview } from '@/api/farm/classroomCalls'
import { createRefusal } from '@/app/outcome'

export type Finding = NonNullable<WordReview['data']>[number]

/**
 * Returns the sensitive words for which the server has refused a text; undefined if the text is stored. The response is
 * a success in both cases.
 */
export function findingsIn({ code, data }: ApiReply<WordReview | null>): Finding[] | undefined {
  return code === 200 && String(data?.flag) === '1' ? (data?.data ?? []) : undefined
}

const labels: Partial<Record<string, string>> = {
  comment: '评论内容：',
  title: '标题：',
  content: '内容：',
}

/** Returns the dialog's text for a finding; empty if it refers to no text that the user has typed. */
export function findingText({ field, word }: Finding) {
  const label = labels[field]
  if (!label) return ''
  return label + (field === 'content' ? word.replace(/^,/, '') : word)
}

/** Refusal that lists the words, for authors who have left the page and can't see the notice. */
export const findingsRefusal = (findings: Finding[]) =>
  createRefusal(['涉及敏感词汇', ...findings.map(findingText).filter(Boolean)].join('\n'), {
    isShown: true,
  })
