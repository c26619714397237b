import { computed, type WritableComputedRef } from 'vue'
import { useUserStore } from '@/store/useUserStore'

/** Lists in the store that classroom pages can share, each with the name of its setter. */
const setterNames = {
  PlantList: 'setPlant',
  discussList: 'setDiscuss',
  SpecialList: 'setSpecial',
  MyPlantCollect: 'setMyPlantCollect',
  MyDiscussCollect: 'setMyDiscussCollect',
  MyExpertCollect: 'setMyExpertCollect',
  MyNewsCollect: 'setMyNewsCollect',
  MyPlantThumbsUp: 'setMyPlantThumbsUp',
  MyDiscussThumbsUp: 'setMyDiscussThumbsUp',
  expertThumbsUp: 'setExpertThumbsUp',
  newsThumbsUp: 'setNewsThumbsUp',
  MyPublishAll: 'setMyPublishAll',
  PublishCheckCenter: 'setMyPublishCheckCenter',
  MyPublishCheckOK: 'setMyPublishCheckOK',
  MyPublishCheckNO: 'setMyPublishCheckNO',
} as const

export type SharedListName = keyof typeof setterNames

/** Returns a shared list. If a detail page changes it, the page below shows the change without reloading the list. */
export function getSharedList<Row extends { id: string }>(
  name: SharedListName,
): WritableComputedRef<Row[]> {
  const user = useUserStore()
  return computed({
    get: () => user[name] as Row[],
    set: (rows) => user[setterNames[name]](rows),
  })
}
