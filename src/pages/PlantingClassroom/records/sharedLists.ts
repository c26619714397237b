import { computed, type WritableComputedRef } from 'vue'
import { useUserStore } from '@/store/useUserStore'

/** Lists that the classroom's pages share through the store, each with its setter. */
const setters = {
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

export type SharedListName = keyof typeof setters

/** Returns a shared list. Changes on a detail page appear in the lists below it without reloading. */
export function getSharedList<Row extends { id: string }>(
  name: SharedListName,
): WritableComputedRef<Row[]> {
  const user = useUserStore()
  return computed({
    get: () => user[name] as Row[],
    set: (rows) => user[setters[name]](rows),
  })
}
