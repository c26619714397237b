import { computed, ref } from 'vue'
import { onEvent } from '@/app/events'
import { onPageShow } from '@/app/pageHooks'
import { askToRemove } from '@/components/page/askToRemove'
import type { VillageRecord } from '@/store/useVillageStore'
import { defaultMapTexts, type LayerItem } from '../mapLayers/layerItem'
import { useLayer } from '../mapLayers/useLayer'
import { type LayerName, layers } from '../mapLayers/villageMapLayers'
import { openDetail, openForm } from '../mapRecords/layerRecordHandOver'
import { useVillageEditRight } from '../publishing/useVillageEditRight'
import { matchesSearch } from './layerSearch'

/** Extends `useLayer` with the records that match the search, and with the actions on records. */
export function useLayerPage(
  village: () => VillageRecord,
  initialLayer: LayerName,
  search: () => string,
  texts = defaultMapTexts,
) {
  const layer = useLayer(village, initialLayer)
  const { name, kind, kinds, items } = layer
  const settings = computed(() => layers[name.value])
  const canEdit = useVillageEditRight(() => village().id)
  const currentLayer = computed(() => ({
    layer: name.value,
    village: village(),
    kinds: kinds.value,
    kind: kind.value,
  }))
  onEvent('refreshPage', layer.reload)
  // Assets can also be changed on pages that don't emit the event.
  onPageShow(() => layer.isOutdated() && layer.reload())

  return {
    ...layer,
    settings,
    matchingItems: computed(() =>
      items.value.filter(({ title }) => matchesSearch(title, search())),
    ),
    /** Text in place of the list if no record is shown. */
    emptyText: computed(() => (items.value.length ? '没有找到' : texts.emptyText)),
    /** Whether the chips for the kinds are shown, and with them the tabs for the layers. */
    areKindsVisible: ref(true),
    /** A form that gets the shown kind can't be saved without it, so the user has to wait for the kinds. */
    mayEdit: computed(
      () =>
        !!settings.value.form && canEdit.value && (!settings.value.passesShownKind || !!kind.value),
    ),
    add: () => openForm(currentLayer.value),
    itemActions: {
      view: (item: LayerItem) => openDetail(currentLayer.value, item),
      edit: (item: LayerItem) =>
        layer.openCurrentItem(item, (currentItem) => openForm(currentLayer.value, currentItem)),
      /** Returns false if the record wasn't deleted. */
      async remove({ id }: LayerItem) {
        const { remove } = settings.value
        if (!remove) return false
        const isRemoved = await askToRemove({
          content: texts.deleteQuestion,
          remove: () => remove(id),
          successText: texts.deletedText,
          refresh: () => layer.reload(),
          closeIfRefused: true,
        })
        return !!isRemoved
      },
    },
  }
}
