import { shallowRef } from 'vue'
import { type DictItem, getDictList } from '@/api/dictionary'

/** Names the types of business entities by their ids; none while the dictionary is missing. */
export function useEntityTypes() {
  const entries = shallowRef<DictItem[]>([])
  void getDictList('经营主体类型').then(({ data }) => (entries.value = data), console.warn)
  return (id: string | number | null | undefined) =>
    entries.value.find((entry) => String(entry.id) === String(id))?.label
}
