import { getDictionary, type DictItem } from '@/api/platform/dictionary'
import { useRecord } from '@/components/page/useRecord'

/**
 * The dictionaries that a form's pickers choose from. Where their answer was lost, the next tap on the form
 * asks again: what is typed stays.
 */
export function useFormWords<Name extends string>(names: readonly Name[]) {
  const { record, state, retry } = useRecord<Partial<Record<Name, DictItem[]>>>(
    async () => {
      const replies = await Promise.all(names.map(getDictionary))
      const data = Object.fromEntries(names.map((name, index) => [name, replies[index]!.data]))
      return {
        code: replies.find(({ code }) => code !== 200)?.code ?? 200,
        data: data as Record<Name, DictItem[]>,
      }
    },
    { once: true },
  )
  const askAgain = () => {
    if (state.value === 'failed') void retry()
  }
  return { words: record, askAgain }
}
