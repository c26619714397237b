import type { DictItem } from '@/api/platform/dictionary'

/** One entry of a picker, a menu or a row of chips. */
export interface Choice {
  text: string
  value: string
  /** Added by `withStoredChoice`. */
  isStored?: boolean
}

/** Dictionary entry field that records store: usually the code, for a few dictionaries the id or label. */
export type StoredAs = 'dictCode' | 'id' | 'label'

/** Converts dictionary entries to choices. */
export const choicesOf = <Key extends StoredAs = 'dictCode'>(
  entries: Pick<DictItem, 'label' | Key>[] | null | undefined,
  storedAs: Key = 'dictCode' as Key,
): Choice[] => (entries ?? []).map((entry) => ({ text: entry.label, value: entry[storedAs] }))

/** Creates choices whose text is also the stored value. */
export const createTextChoices = (texts: string[]): Choice[] =>
  texts.map((text) => ({ text, value: text }))

/**
 * Adds a record's stored value to the choices if they no longer include it. `text`: label of a stored code; if it is
 * empty, nothing is added.
 */
export function withStoredChoice(
  choices: Choice[],
  storedValue: string | number | null | undefined,
  text = storedValue,
): Choice[] {
  const value = String(storedValue ?? '')
  const isOffered = !value || !text || choices.some((choice) => choice.value === value)
  return isOffered ? choices : [...choices, { text: String(text), value, isStored: true }]
}
