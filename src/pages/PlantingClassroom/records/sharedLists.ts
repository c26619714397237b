import { computed, type WritableComputedRef } from 'vue'
import { useUserStore } from '@/store/useUserStore'

/** Lists that the classroom's pages share through the store, and what replaces each of them. */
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

export type SharedList = keyof typeof setters

/** What a detail page changes there shows on the lists below it, and none of them loads again. */
export function sharedList<Row extends { id: string }>(
  name: SharedList,
): WritableComputedRef<Row[]> {
  const user = useUserStore()
  return computed({
    get: () => user[name] as Row[],
    set: (rows) => user[setters[name]](rows),
  })
}
