import { computed, watch } from 'vue'
import { type DictItem, entryOf } from '@/api/platform/dictionary'
import { useDictionaries } from '@/components/form/useDictionaries'
import { storage } from '@/device/storage'

const keptUnder = { 作品类型: 'zuopinleixing', 专家所属领域: 'zhuanjialeixing' }

/** A vocabulary of the classroom. That of the last visit serves until the answer has come. */
export function useKeptWords(name: keyof typeof keptUnder) {
  const kept = storage.get<DictItem[]>(keptUnder[name]) ?? []
  const { words } = useDictionaries([name])
  const entries = computed(() => (words.value[name].length ? words.value[name] : kept))
  watch(entries, (news) => storage.set(keptUnder[name], news))

  return {
    entries,
    /** A code that nobody knows stands for itself, once the words are here. */
    labelOf: (code: string) =>
      entryOf(entries.value, code)?.label ?? (entries.value.length ? code : ''),
  }
}
