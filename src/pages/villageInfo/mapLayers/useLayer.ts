import { computed, ref, shallowRef } from 'vue'
import { type DictItem, getDictionary } from '@/api/platform/dictionary'
import type { VillageRecord } from '@/store/useVillageStore'
import type { LayerItem } from './layerItem'
import { landTypesOf } from './villageListingFacts'
import { drawingsOf, kindsOf, type LayerName, layers } from './villageMapLayers'

/** A layer on a village's map: its kinds, and the records of the chosen kind. */
export function useLayer(village: () => VillageRecord | undefined, first: LayerName) {
  const name = ref(first)
  const entries = shallowRef<DictItem[]>([])
  const kind = ref('')
  const items = shallowRef<LayerItem[]>([])
  const state = ref<'loading' | 'loaded' | 'failed'>('loading')
  /** Number of the latest request. Responses to older ones are ignored. */
  let lastRequestId = 0
  const firstKind = () => kinds.value[0]?.value ?? ''
  /** Returns the kind that the layer shows first; kept for a retry. */
  let getInitialKind = firstKind

  const kinds = computed(() => kindsOf(name.value, entries.value))

  function startRequest() {
    items.value = []
    state.value = 'loading'
    return ++lastRequestId
  }

  async function loadItems(requestId: number) {
    const currentVillage = village()
    if (!currentVillage) return
    const reply = await layers[name.value].load(currentVillage, kind.value).catch(() => undefined)
    if (requestId !== lastRequestId) return
    if (reply?.code === 200) items.value = reply.data
    state.value = reply?.code === 200 || items.value.length ? 'loaded' : 'failed'
  }

  function showKind(nextKind: string) {
    kind.value = nextKind
    return loadItems(startRequest())
  }

  /** `choose` returns the kind that is shown first. */
  async function showLayer(nextLayer: LayerName, choose = firstKind) {
    const ownRequestId = startRequest()
    getInitialKind = choose
    name.value = nextLayer
    entries.value = []
    kind.value = ''
    const { dictionary } = layers[nextLayer]
    if (dictionary) {
      const reply = await getDictionary(dictionary).catch(() => undefined)
      if (ownRequestId !== lastRequestId) return
      // Without the kinds, all records would be shown together, and a new record couldn't be given a kind.
      if (reply?.code !== 200) {
        state.value = 'failed'
        return
      }
      entries.value = reply.data
      kind.value = choose()
    }
    await loadItems(ownRequestId)
  }

  return {
    name,
    kinds,
    kind,
    items,
    state,
    showLayer,
    showKind,
    /**
     * Reloads the records; the old ones stay until the response arrives. If a record was saved under another kind, that
     * kind is shown: otherwise the record would seem lost.
     */
    reload: (saved?: string) =>
      saved !== kind.value && kinds.value.some(({ value }) => value === saved)
        ? showKind(saved!)
        : loadItems(++lastRequestId),
    retry: () =>
      entries.value.length ? showKind(kind.value) : showLayer(name.value, getInitialKind),
    drawings: computed(() => drawingsOf(name.value, items.value, kinds.value)),
    landTypes: computed(() => landTypesOf(entries.value)),
  }
}
