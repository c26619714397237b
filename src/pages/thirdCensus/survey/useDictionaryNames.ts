import { onMounted, shallowRef } from 'vue'
import { getDictRows } from '@/api/platform/dictionary'
import type { Choice } from '@/components/form/choice'

/** The entries of a server dictionary; records keep their names. */
export function useDictionaryNames(dictionary: string) {
  const names = shallowRef<Choice[]>([])
  onMounted(async () => {
    const reply = await getDictRows({ dictType: dictionary }).catch(() => undefined)
    names.value = (reply?.data ?? []).map(({ dictName }) => ({ text: dictName, value: dictName }))
  })
  return names
}
