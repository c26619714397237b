import { defineStore } from 'pinia'
import type { LocatedPlace } from '@/device/position'
import { storage } from '@/device/storage'

/** Data of the login response. Empty if the user is logged out. */
export interface AuthRecord {
  /** Token type: the first word of the `Authorization` header. */
  type?: string
  token?: string
  userId?: string
  realName?: string
  nickname?: string
  username?: string
  headImg?: string
  cellphone?: string
  /** Region code of the user. */
  district?: string
  /** The user's business entity at login: id and name. */
  jyztId?: string
  jyztmc?: string
  /** Certification state of the user's business entity, updated after the login. */
  jyztShzt?: string
  /** "administrator": operator of the platform. The server checks permissions itself. */
  role?: string
}

/** A person of the family tree. */
interface FamilyMember {
  name: string
  /** Relation to the parent, such as "儿子"; empty for the root. */
  relation: string
  spouse?: FamilyMember[] | ''
  children?: FamilyMember[]
}

export const useUserStore = defineStore('user', {
  state: () => ({
    hasLogin: Boolean(storage.get('hasLogin')),
    company_auth_info: storage.get<AuthRecord>('COMPANY_AUTH_INFO') ?? {},
    jyztId: storage.get<string>('jyztId') ?? '',
    /**
     * The entity that the user has chosen among several; empty for the default one. Another browser tab may have another
     * one, and the storage contains the latest choice of all tabs.
     */
    chosenEntityId: storage.get<string>('jyztSelectedId') ?? '',
    /** Last known position of the device, GCJ-02. It may be from an earlier day. */
    location: storage.get<LocatedPlace>('location'),
    /** Address and city of `location`; empty until they have loaded. */
    address: '',
    city: '',
    // Rows of lists, kept here so that several pages can update them. Their type depends on the list.
    discussList: [] as object[],
    PlantList: [] as object[],
    SpecialList: [] as object[],
    MyPlantCollect: [] as object[],
    MyDiscussCollect: [] as object[],
    MyExpertCollect: [] as object[],
    MyNewsCollect: [] as object[],
    MyPlantThumbsUp: [] as object[],
    MyDiscussThumbsUp: [] as object[],
    expertThumbsUp: [] as object[],
    newsThumbsUp: [] as object[],
    MyPublishAll: [] as object[],
    PublishCheckCenter: [] as object[],
    MyPublishCheckOK: [] as object[],
    MyPublishCheckNO: [] as object[],
    /** Makes the trading portal open its "我的" tab. Other packages set it when their own "我的" tab requires a login. */
    isChanquanMePage: false,
    rprtMyInteractList: [] as object[],

    // The members below are used only by `src/components/agreed` and by code outside the app.
    memberTreeList: [] as FamilyMember[],
    /** Compass heading when the camera or the album was last opened. */
    degree: '' as number | '' | null,
    hasBidding: null as boolean | null,
    hasProduct: null as boolean | null,
  }),

  getters: {
    // Not used by the app itself; kept for code outside the app.
    getLocation: (state) => state.location,
    getMyPlantThumbsUp: (state) => state.MyPlantThumbsUp,
    getMyDiscussThumbsUp: (state) => state.MyDiscussThumbsUp,
    getExpertThumbsUp: (state) => state.expertThumbsUp,
    getNewsThumbsUp: (state) => state.newsThumbsUp,
    getMyExpertCollect: (state) => state.MyExpertCollect,
    getMyNewsCollect: (state) => state.MyNewsCollect,
    TreeList: (state) => state.memberTreeList,
  },

  actions: {
    SET_HAS_LOGIN(value: boolean) {
      this.hasLogin = value
    },
    SET_COMPANY_AUTH_INFO(record: AuthRecord) {
      this.company_auth_info = record
    },
    /**
     * Clears `storage` and the login data. `hasLogin` and the other values stay until they are set separately.
     */
    SET_LOGOUT() {
      storage.clear()
      this.company_auth_info = {}
      this.chosenEntityId = ''
    },
    setJyztId(id: string) {
      this.jyztId = id
    },
    setLocation(place: LocatedPlace) {
      this.location = { ...place }
      this.address = place.address ?? ''
      this.city = ''
      storage.set('location', place)
    },
    setAddress(address: string) {
      this.address = address
    },
    setCity(city: string) {
      this.city = city
    },
    setDiscuss(rows: object[]) {
      this.discussList = rows
    },
    setPlant(rows: object[]) {
      this.PlantList = rows
    },
    setSpecial(rows: object[]) {
      this.SpecialList = rows
    },
    setMyPlantCollect(rows: object[]) {
      this.MyPlantCollect = rows
    },
    setMyDiscussCollect(rows: object[]) {
      this.MyDiscussCollect = rows
    },
    setMyExpertCollect(rows: object[]) {
      this.MyExpertCollect = rows
    },
    setMyNewsCollect(rows: object[]) {
      this.MyNewsCollect = rows
    },
    setMyPlantThumbsUp(rows: object[]) {
      this.MyPlantThumbsUp = rows
    },
    setMyDiscussThumbsUp(rows: object[]) {
      this.MyDiscussThumbsUp = rows
    },
    setExpertThumbsUp(rows: object[]) {
      this.expertThumbsUp = rows
    },
    setNewsThumbsUp(rows: object[]) {
      this.newsThumbsUp = rows
    },
    setMyPublishAll(rows: object[]) {
      this.MyPublishAll = rows
    },
    setMyPublishCheckCenter(rows: object[]) {
      this.PublishCheckCenter = rows
    },
    setMyPublishCheckOK(rows: object[]) {
      this.MyPublishCheckOK = rows
    },
    setMyPublishCheckNO(rows: object[]) {
      this.MyPublishCheckNO = rows
    },
    SETCHANQUANPAGE(value: boolean) {
      this.isChanquanMePage = value
    },
    setRprtMyInteractList(rows: object[]) {
      this.rprtMyInteractList = rows
    },

    // The actions below are used only by `src/components/agreed` and by code outside the app.
    SETTREELIST(tree: FamilyMember[]) {
      this.memberTreeList = tree
    },
    setDegree(heading: number | null) {
      this.degree = heading
    },
    SET_HAS_BIDDING(value: boolean) {
      this.hasBidding = value
    },
    SET_HAS_PRUDUCT(value: boolean) {
      this.hasProduct = value
    },
  },
})
