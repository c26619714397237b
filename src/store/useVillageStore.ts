import { defineStore } from 'pinia'
import { storage } from '@/device/storage'

/** A business entity in the lists of a village's record. */
export interface VillageEntity {
  id: string
  /** Name. */
  jyztmc: string
  /** URL of its logo. */
  businessHead?: string | null
  /** Contact person and phone number. */
  lxr?: string | null
  lxdh?: string | null
  addr?: string | null
}

/** A village official: name, post and phone. Only the first photo is shown. */
export interface VillageCadre {
  name: string
  duties: string
  phone: string
  photoList?: string[] | null
}

/** A collective economic organisation of the village. It is a business entity, too. */
export interface VillageCollective {
  id: string
  /** Name, picture and introduction. */
  jyztmc: string
  btt?: string | null
  jj?: string | null
}

export interface VillageRecord {
  id: string
  name: string
  /** Region code of the village. */
  dictCode: string
  /** Region codes from the province down to the village itself. */
  codeList?: string[] | null
  /** The village's border, as the JSON text of a GeoJSON Feature. Some villages have none. */
  coordinateJson?: string | null
  /** Longitude and latitude, WGS-84. */
  jd?: number | string | null
  wd?: number | string | null
  address?: string | null
  /** Contact person and phone. The misspelling is the server's. */
  contacts?: string | null
  countactsPhone?: string | null
  introduction?: string | null
  /** Introductions on the pages about investment and culture. */
  investIntroduce?: string | null
  cultureIntroduce?: string | null
  /** Introduction to its business entities. */
  shortIntroduce?: string | null
  villagePictureList?: { url: string }[] | null
  /** Names of the five administrative levels. */
  provinceLevel?: string
  cityLevel?: string
  countyLevel?: string
  townLevel?: string
  villageLevel?: string
  tJyglJyztList?: VillageEntity[] | null
  villageMembersDTOList?: VillageCadre[] | null
  tJyglJtjjzzList?: VillageCollective[] | null
}

/** The village that was opened last, and the record that its map passes to the next page. */
export const useVillageStore = defineStore('village', {
  state: () => ({
    villageInfo: storage.get<Partial<VillageRecord>>('villageInfo') ?? {},
    onePicDetail: {} as Record<string, unknown>,
    /** Shape to edit; null to draw a new one. */
    onePicMapData: null as object | null,

    // Only code outside the app reads this; the app itself reads the code from the record.
    xzqh: storage.get<string>('xzqh') ?? '',
  }),

  actions: {
    setVillageInfo(village: Partial<VillageRecord>) {
      this.villageInfo = village
      storage.set('villageInfo', village)
    },
    setVillageOnePicDetail(record: Record<string, unknown>) {
      this.onePicDetail = record
    },
    setVillageOnePicMapData(shape: object | null) {
      this.onePicMapData = shape
    },
    setXzqh(code: string) {
      this.xzqh = code
      storage.set('xzqh', code)
    },
  },
})
