import { defineStore } from 'pinia'
import { storage } from '@/device/storage'

/** The plot outline that a form passes to the drawing page, and data for code outside the app. */
export const useBusinessStore = defineStore('business', {
  state: () => ({
    /** GeoJSON of the plot to edit; null to draw a new one. */
    onePicMapData: null as object | null,

    // Not used by the app itself; kept for code outside the app.
    businessInfo: storage.get<Record<string, unknown>>('businessInfo') ?? {},
    onePicDetail: {} as Record<string, unknown>,
  }),

  actions: {
    setBusinessOnePicMapData(shape: object | null) {
      this.onePicMapData = shape
    },

    // Not used by the app itself; kept for code outside the app.
    setBusinessInfo(record: Record<string, unknown>) {
      this.businessInfo = record
      storage.set('businessInfo', record)
    },
    setBusinessOnePicDetail(record: Record<string, unknown>) {
      this.onePicDetail = record
    },
  },
})
