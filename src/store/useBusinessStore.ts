import { defineStore } from 'pinia'
import { storage } from '@/device/storage'

/** The current business record, and the plot outline that a form hands to the drawing page. */
export const useBusinessStore = defineStore('business', {
  state: () => ({
    businessInfo: storage.get<Record<string, unknown>>('businessInfo') ?? {},
    onePicDetail: {} as Record<string, unknown>,
    /** GeoJSON of the plot to edit; null where a new one is drawn. */
    onePicMapData: null as object | null,
  }),

  actions: {
    setBusinessInfo(record: Record<string, unknown>) {
      this.businessInfo = record
      storage.set('businessInfo', record)
    },
    setBusinessOnePicDetail(record: Record<string, unknown>) {
      this.onePicDetail = record
    },
    setBusinessOnePicMapData(shape: object | null) {
      this.onePicMapData = shape
    },
  },
})
