import { shallowRef } from 'vue'
import { type DictItem, getDictionary } from '@/api/platform/dictionary'

/** Names the types of business entities by their ids; none while the dictionary is missing. */
export function useEntityTypes() {
  const entries = shallowRef<DictItem[]>([])
  const typeOf = (id: string | number | null | undefined) =>
    entries.value.find((entry) => String(entry.id) === String(id))?.label

  async function load() {
    const reply = await getDictionary('经营主体类型').catch(console.warn)
    if (reply) entries.value = reply.data
  }
  /** Ends when the names are there, or won't come. */
  const asked = load()
  return { typeOf, load, asked }
}
