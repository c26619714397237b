import { computed, watch } from 'vue'
import { type DictItem, entryOf } from '@/api/platform/dictionary'
import { useDictionaries } from '@/components/form/useDictionaries'
import { storage } from '@/device/storage'

const keptUnder = { 作品类型: 'zuopinleixing', 专家所属领域: 'zhuanjialeixing' }

/** Loads a dictionary of the classroom. Until the response arrives, the one from the last visit is used. */
export function useKeptWords(name: keyof typeof keptUnder) {
  const kept = storage.get<DictItem[]>(keptUnder[name]) ?? []
  const { words } = useDictionaries([name])
  const entries = computed(() => (words.value[name].length ? words.value[name] : kept))
  watch(entries, (news) => storage.set(keptUnder[name], news))

  return {
    entries,
    /** Returns a code's label; an unknown code itself, once the dictionary has loaded. */
    labelOf: (code: string) =>
      entryOf(entries.value, code)?.label ?? (entries.value.length ? code : ''),
  }
}
