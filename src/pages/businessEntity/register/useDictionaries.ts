import { getDictionaries } from '@/api/platform/dictionary'
import { useRecord } from '@/components/page/useRecord'

/** What a form offers from the platform's dictionaries, as labels with their codes. */
export function useDictionaries<Name extends string>(names: readonly Name[]) {
  const { record, state, retry } = useRecord(() => getDictionaries(names), { once: true })
  const choicesOf = (name: Name) =>
    (record.value?.[name] ?? []).map(({ label, dictCode }) => ({ text: label, value: dictCode }))
  return { choicesOf, state, retry }
}
