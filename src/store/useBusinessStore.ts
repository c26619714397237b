import { defineStore } from 'pinia'
import { storage } from '@/device/storage'

/** The plot outline that a form hands to the drawing page, and what others keep here. */
export const useBusinessStore = defineStore('business', {
  state: () => ({
    /** GeoJSON of the plot to edit; null where a new one is drawn. */
    onePicMapData: null as object | null,

    // Kept for others: the app itself reads neither.
    businessInfo: storage.get<Record<string, unknown>>('businessInfo') ?? {},
    onePicDetail: {} as Record<string, unknown>,
  }),

  actions: {
    setBusinessOnePicMapData(shape: object | null) {
      this.onePicMapData = shape
    },

    // Kept for others.
    setBusinessInfo(record: Record<string, unknown>) {
      this.businessInfo = record
      storage.set('businessInfo', record)
    },
    setBusinessOnePicDetail(record: Record<string, unknown>) {
      this.onePicDetail = record
    },
  },
})
