import type { DictItem } from '@/api/platform/dictionary'

/** One entry of a picker, a menu or a row of chips. */
export interface Choice {
  text: string
  value: string
}

/** What records keep of a dictionary's entry: its code, in a few dictionaries its id, or the word itself. */
export type StoredAs = 'dictCode' | 'id' | 'label'

/** The entries of a dictionary, to choose one. */
export const choicesOf = <Key extends StoredAs = 'dictCode'>(
  entries: Pick<DictItem, 'label' | Key>[] | null | undefined,
  storedAs: Key = 'dictCode' as Key,
): Choice[] => (entries ?? []).map((entry) => ({ text: entry.label, value: entry[storedAs] }))

/** Choices that records keep by their own words. */
export const wordChoices = (words: string[]): Choice[] =>
  words.map((text) => ({ text, value: text }))

/** What a record holds stays on offer, though the list has dropped it. `text`: what a code is called. */
export function withKept(
  choices: Choice[],
  kept: string | number | null | undefined,
  text = kept,
): Choice[] {
  const value = String(kept ?? '')
  const isOffered = !value || !text || choices.some((choice) => choice.value === value)
  return isOffered ? choices : [...choices, { text: String(text), value }]
}
