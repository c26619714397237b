import { defineStore } from 'pinia'
import type { VillageRecord } from '@/api/villages'
import { storage } from '@/device/storage'

/** The village that the user last opened, and what the one-picture maps hand to their next page. */
export const useVillageStore = defineStore('village', {
  state: () => ({
    villageInfo: storage.get<Partial<VillageRecord>>('villageInfo') ?? {},
    xzqh: storage.get<string>('xzqh') ?? '',
    onePicDetail: {} as Record<string, unknown>,
    /** The shape to edit; null where a new one is drawn. */
    onePicMapData: null as object | null,
  }),

  actions: {
    setVillageInfo(village: Partial<VillageRecord>) {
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
