import { defineStore } from 'pinia'
import { storage } from '@/device/storage'
import type { SharedRecord } from './user'

export interface Weather {
  /** Degrees Celsius. */
  temp: string
  text: string
}

/** What the home tab has loaded and other pages keep in step. */
export const useCacheStore = defineStore('cache', {
  state: () => ({
    weather: storage.get<Weather>('cache_weather'),
    /** City of the device's position, or its province. */
    address: storage.get<string>('cache_address'),
    clap: [] as SharedRecord[],
    businessEntity: [] as SharedRecord[],
    productList: [] as SharedRecord[],
    demandList: [] as SharedRecord[],
  }),

  getters: {
    getWeather: (state) => state.weather ?? null,
    getAddress: (state) => state.address,
    getClap: (state) => state.clap,
    getbusinessEntity: (state) => state.businessEntity,
    getProduct: (state) => state.productList,
    getDemand: (state) => state.demandList,
  },

  actions: {
    setWeather(weather: Weather) {
      this.weather = weather
      storage.set('cache_weather', weather)
    },
    setAddress(address: string) {
      this.address = address
      storage.set('cache_address', address)
    },
    SET_CLAP(rows: SharedRecord[]) {
      this.clap = rows
    },
    SET_BUSSINESS_ENTITY(rows: SharedRecord[]) {
      this.businessEntity = rows
    },
    SET_PRODUCT_LIST(rows: SharedRecord[]) {
      this.productList = rows
    },
    SET_DEMAND_LIST(rows: SharedRecord[]) {
      this.demandList = rows
    },
    INCREASE_LIKE(id: string) {
      addTo(this.clap, id, 'collectNum', 1)
    },
    DECREASE_LIKE(id: string) {
      addTo(this.clap, id, 'collectNum', -1)
    },
    INCREASE_BUSSINESS_VIEW(id: string) {
      addTo(this.businessEntity, id, 'viewNum', 1)
    },
  },
})

function addTo(rows: SharedRecord[], id: string, field: string, step: number) {
  for (const row of rows) if (row.id === id) row[field] = Number(row[field] ?? 0) + step
}
