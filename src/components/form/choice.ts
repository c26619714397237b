import type { DictItem } from '@/api/platform/dictionary'

/** One entry of a picker, a menu or a row of chips. */
export interface Choice {
  text: string
  value: string
}

/** The entries of a dictionary, to choose one by its code. */
export const choicesOf = (
  entries: Pick<DictItem, 'label' | 'dictCode'>[] | null | undefined,
): Choice[] => (entries ?? []).map(({ label: text, dictCode: value }) => ({ text, value }))
