import { computed, watch } from 'vue'
import { type DictItem, findDictItem } from '@/api/platform/dictionary'
import { useDictionaries } from '@/components/form/useDictionaries'
import { storage } from '@/device/storage'

const storageKeys = { 作品类型: 'zuopinleixing', 专家所属领域: 'zhuanjialeixing' }

/** Loads a dictionary of the classroom. Until it has loaded, uses the entries stored after an earlier load. */
export function useClassroomDictionary(name: keyof typeof storageKeys) {
  const cachedEntries = storage.get<DictItem[]>(storageKeys[name]) ?? []
  const { dictionaries } = useDictionaries([name])
  const entries = computed(() =>
    dictionaries.value[name].length ? dictionaries.value[name] : cachedEntries,
  )
  watch(entries, (newEntries) => storage.set(storageKeys[name], newEntries))

  return {
    entries,
    /** Returns a code's label, or the code if it is unknown; empty while there are no entries at all. */
    labelOf: (code: string) =>
      findDictItem(entries.value, code)?.label ?? (entries.value.length ? code : ''),
  }
}
