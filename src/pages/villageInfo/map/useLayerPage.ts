import { computed, ref } from 'vue'
import { onEvent } from '@/app/events'
import type { VillageRecord } from '@/store/useVillageStore'
import { defaultLabels, type LayerItem } from '../mapLayers/layerItem'
import { removeLayerRecord } from '../mapLayers/removeLayerRecord'
import { useLayer } from '../mapLayers/useLayer'
import { useLayerEditRight } from '../mapLayers/useLayerEditRight'
import { type LayerName, layers } from '../mapLayers/villageMapLayers'
import { openDetail, openForm } from '../mapRecords/layerRecordHandOver'
import { matchesSearch } from './layerSearch'

/** A layer on a village's map: its list filtered by the search, and the actions on its records. */
export function useLayerPage(
  village: () => VillageRecord,
  first: LayerName,
  search: () => string,
  words = defaultLabels,
) {
  const layer = useLayer(village, first)
  const { name, kind, kinds, items } = layer
  const rules = computed(() => layers[name.value])
  const canEdit = useLayerEditRight(() => village().id)
  const currentLayer = computed(() => ({
    layer: name.value,
    village: village(),
    kinds: kinds.value,
    kind: kind.value,
  }))
  onEvent('refreshPage', layer.reload)

  return {
    ...layer,
    rules,
    listed: computed(() => items.value.filter(({ title }) => matchesSearch(title, search()))),
    /** Whether the rows of kinds are shown. */
    kindsShow: ref(true),
    mayEdit: computed(() => !!rules.value.form && canEdit.value),
    add: () => openForm(currentLayer.value),
    act: {
      view: (item: LayerItem) => openDetail(currentLayer.value, item),
      edit: (item: LayerItem) => openForm(currentLayer.value, item),
      /** Returns false if the record wasn't deleted. */
      async remove({ id }: LayerItem) {
        const { remove } = rules.value
        if (!remove || !(await removeLayerRecord(remove, id, words))) return false
        await layer.reload()
        return true
      },
    },
  }
}
