import { onMounted, shallowRef } from 'vue'
import { getTreeList } from '@/api/base'
import type { Choice } from '@/components/choice'

/** The entries of a server dictionary; records keep their names. */
export function useDictionaryNames(dictionary: string) {
  const names = shallowRef<Choice[]>([])
  onMounted(async () => {
    const reply = await getTreeList({ dictType: dictionary }).catch(() => undefined)
    names.value = (reply?.data ?? []).map(({ dictName }) => ({ text: dictName, value: dictName }))
  })
  return names
}
