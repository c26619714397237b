import { defineStore } from 'pinia'
import { storage } from '@/device/storage'

export interface VillageRecord {
  id?: string
  name?: string
  /** Region code of the village. */
  dictCode?: string
  [field: string]: unknown
}

/** The village that the user last opened, and what the one-picture maps hand to their next page. */
export const useVillageStore = defineStore('village', {
  state: () => ({
    villageInfo: storage.get<VillageRecord>('villageInfo') ?? {},
    xzqh: storage.get<string>('xzqh') ?? '',
    onePicDetail: {} as Record<string, unknown>,
    /** The shape to edit; null where a new one is drawn. */
    onePicMapData: null as object | null,
  }),

  actions: {
    setVillageInfo(village: VillageRecord) {
      this.villageInfo = village
      storage.set('villageInfo', village)
    },
    setXzqh(code: string) {
      this.xzqh = code
      storage.set('xzqh', code)
    },
    setVillageOnePicDetail(record: Record<string, unknown>) {
      this.onePicDetail = record
    },
    setVillageOnePicMapData(shape: object | null) {
      this.onePicMapData = shape
    },
  },
})
