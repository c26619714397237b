import { defineStore } from 'pinia'
import { storage } from '@/device/storage'

/** A business entity as a village's own lists tell it. */
export interface VillageEntity {
  id: string
  /** Name. */
  jyztmc: string
  /** Address of its logo. */
  businessHead?: string | null
  /** Contact: name and telephone. */
  lxr?: string | null
  lxdh?: string | null
  addr?: string | null
}

/** Name, post, telephone; the first photo counts. */
export interface VillageCadre {
  name: string
  duties: string
  phone: string
  photoList?: string[] | null
}

/** A collective economic organisation, which is a business entity too. */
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
  /** The codes from the province down to the village itself. */
  codeList?: string[] | null
  /** JSON text of a GeoJSON Feature: the border. Some villages have none stored. */
  coordinateJson?: string | null
  /** Longitude and latitude, WGS-84. */
  jd?: number | string | null
  wd?: number | string | null
  address?: string | null
  /** Contact person and telephone; the server spells it so. */
  contacts?: string | null
  countactsPhone?: string | null
  introduction?: string | null
  /** Head the pages of investment and of culture. */
  investIntroduce?: string | null
  cultureIntroduce?: string | null
  /** About its business entities. */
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

/** The village that the user last opened, and what the one-picture maps hand to their next page. */
export const useVillageStore = defineStore('village', {
  state: () => ({
    villageInfo: storage.get<Partial<VillageRecord>>('villageInfo') ?? {},
    onePicDetail: {} as Record<string, unknown>,
    /** The shape to edit; null where a new one is drawn. */
    onePicMapData: null as object | null,

    // Kept for others: the app reads the code from the record.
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
