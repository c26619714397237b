import { shallowRef } from 'vue'
import { type DictItem, entryOf, getDictionary } from '@/api/platform/dictionary'
import { storage } from '@/device/storage'

const keptUnder = { 作品类型: 'zuopinleixing', 专家所属领域: 'zhuanjialeixing' }

/** A vocabulary of the classroom. That of the last visit serves until the answer has come. */
export function useWords(name: keyof typeof keptUnder) {
  const entries = shallowRef(storage.get<DictItem[]>(keptUnder[name]) ?? [])

  async function load() {
    const { data } = await getDictionary(name)
    if (!data.length) return
    entries.value = data
    storage.set(keptUnder[name], data)
  }
  load().catch(console.warn)

  return {
    entries,
    /** A code that nobody knows stands for itself. */
    labelOf: (code: string) => entryOf(entries.value, code)?.label ?? code,
  }
}
