import { computed, ref, shallowRef } from 'vue'
import { type DictItem, getDictionary } from '@/api/platform/dictionary'
import { rememberChanges } from '@/app/savedChanges'
import { useRetry } from '@/app/useRetry'
import { openShownRecord } from '@/components/page/openCurrentRecord'
import type { VillageRecord } from '@/store/useVillageStore'
import type { LayerItem } from './layerItem'
import { landTypesOf } from './villageListingFacts'
import { drawingsOf, kindsOf, type LayerName, layers } from './villageMapLayers'

/** Loads a layer of a village's map: its kinds, and the records of the selected kind. */
export function useLayer(village: () => VillageRecord | undefined, initialLayer: LayerName) {
  const name = ref(initialLayer)
  const entries = shallowRef<DictItem[]>([])
  const kind = ref('')
  const items = shallowRef<LayerItem[]>([])
  const state = ref<'loading' | 'loaded' | 'failed'>('loading')
  /** Number of the latest request. Responses to older ones are ignored. */
  let lastRequestId = 0
  let isRequestOutdated = () => false
  /** Whether this user may have saved `item` since the items were loaded. */
  let hasChanged: (item: LayerItem) => boolean = () => false
  const getFirstKind = () => kinds.value[0]?.value ?? ''
  /** Returns the kind that the layer shows first. Kept for a retry, in case the kinds fail to load. */
  let getInitialKind = getFirstKind

  const kinds = computed(() => kindsOf(name.value, entries.value))

  function startRequest() {
    items.value = []
    state.value = 'loading'
    return ++lastRequestId
  }

  let latestLoad = Promise.resolve()
  const loadItems = (requestId: number) => (latestLoad = sendRequest(requestId))

  async function sendRequest(requestId: number) {
    const currentVillage = village()
    if (!currentVillage) return
    const hasChangedSince = rememberChanges()
    isRequestOutdated = hasChangedSince
    const reply = await layers[name.value].load(currentVillage, kind.value).catch(() => undefined)
    if (requestId !== lastRequestId) return
    state.value = reply?.code === 200 ? 'loaded' : 'failed'
    if (reply?.code !== 200) return
    items.value = reply.data
    hasChanged = hasChangedSince
  }

  function showKind(nextKind: string) {
    kind.value = nextKind
    return loadItems(startRequest())
  }

  /** `chooseKind` is called once the kinds have loaded, and returns the kind to show first. */
  async function showLayer(nextLayer: LayerName, chooseKind = getFirstKind) {
    const requestId = startRequest()
    getInitialKind = chooseKind
    name.value = nextLayer
    entries.value = []
    kind.value = ''
    const { dictionary } = layers[nextLayer]
    if (dictionary) {
      const reply = await getDictionary(dictionary).catch(() => undefined)
      if (requestId !== lastRequestId) return
      // Without the kinds, all records would be shown together, and a new plan couldn't be given a type.
      if (reply?.code !== 200) {
        state.value = 'failed'
        return
      }
      entries.value = reply.data
      kind.value = chooseKind()
    }
    await loadItems(requestId)
  }

  const retry = () =>
    entries.value.length ? showKind(kind.value) : showLayer(name.value, getInitialKind)
  useRetry(() => state.value, retry)

  return {
    name,
    kinds,
    kind,
    items,
    state,
    /** Whether a record may have been saved since the records were requested. */
    isOutdated: () => state.value === 'loaded' && isRequestOutdated(),
    /** Opens the form of a record: see `openShownRecord`. */
    openCurrentItem(item: LayerItem, open: (currentItem: LayerItem) => unknown) {
      const getItem = () => items.value.find(({ id }) => id === item.id)
      const reload = async () => {
        await latestLoad
        if (hasChanged(item)) await loadItems(++lastRequestId)
      }
      return openShownRecord(getItem, (shownItem) => hasChanged(shownItem), reload, open)
    },
    showLayer,
    showKind,
    /**
     * Reloads the records, which stay visible until the response arrives. `savedKind`: kind of a saved record. The map
     * switches to it; otherwise the record would seem lost.
     */
    reload: (savedKind = kind.value) => {
      const isOtherKind =
        savedKind !== kind.value && kinds.value.some(({ value }) => value === savedKind)
      return isOtherKind ? showKind(savedKind) : loadItems(++lastRequestId)
    },
    retry,
    drawings: computed(() => drawingsOf(name.value, items.value, kinds.value)),
    landTypes: computed(() => landTypesOf(entries.value)),
  }
}
