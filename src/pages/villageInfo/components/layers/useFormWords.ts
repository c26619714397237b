import { type DictItem, getAllDictList } from '@/api/dictionary'
import { useRecord } from '@/components/record'

/**
 * The dictionaries that a form's pickers choose from. Where their answer was lost, the next tap on the form
 * asks again: what is typed stays.
 */
export function useFormWords<Name extends string>(names: readonly Name[]) {
  const { record, state, retry } = useRecord<Partial<Record<Name, DictItem[]>>>(
    () => getAllDictList(names),
    { once: true },
  )
  const askAgain = () => {
    if (state.value === 'failed') void retry()
  }
  return { words: record, askAgain }
}
