import { defineStore } from 'pinia'
import { storage } from '@/device/storage'

interface Weather {
  /** Degrees Celsius. */
  temp: string
  text: string
}

/** Weather and city at the user's position, and the latest records. */
export const useCacheStore = defineStore('cache', {
  state: () => ({
    /** Set by code outside the app; the app only shows it. */
    weather: storage.get<Weather>('cache_weather'),
    /** City of the device's position, or its province. */
    address: storage.get<string>('cache_address'),

    // Latest records, filled by `useLatestReleases`. Detail pages update the counts of snapshots and business entities.
    clap: [] as object[],
    businessEntity: [] as object[],
    productList: [] as object[],
    demandList: [] as object[],
  }),

  getters: {
    getWeather: (state) => state.weather ?? null,

    // Not used by the app itself; kept for code outside the app.
    getAddress: (state) => state.address,
    getClap: (state) => state.clap,
    getbusinessEntity: (state) => state.businessEntity,
    getProduct: (state) => state.productList,
    getDemand: (state) => state.demandList,
  },

  actions: {
    setAddress(address: string) {
      this.address = address
      storage.set('cache_address', address)
    },

    INCREASE_LIKE(id: string) {
      changeCount(this.clap, id, 'collectNum', 1)
    },
    DECREASE_LIKE(id: string) {
      changeCount(this.clap, id, 'collectNum', -1)
    },
    INCREASE_BUSSINESS_VIEW(id: string) {
      changeCount(this.businessEntity, id, 'viewNum', 1)
    },

    // The actions below are used only by `src/components/agreed` and by code outside the app.
    setWeather(weather: Weather) {
      this.weather = weather
      storage.set('cache_weather', weather)
    },
    SET_CLAP(rows: object[]) {
      this.clap = rows
    },
    SET_BUSSINESS_ENTITY(rows: object[]) {
      this.businessEntity = rows
    },
    SET_PRODUCT_LIST(rows: object[]) {
      this.productList = rows
    },
    SET_DEMAND_LIST(rows: object[]) {
      this.demandList = rows
    },
  },
})

function changeCount(rows: object[], id: string, field: string, step: number) {
  for (const row of rows as Record<string, unknown>[])
    if (row.id === id) row[field] = Number(row[field] ?? 0) + step
}
