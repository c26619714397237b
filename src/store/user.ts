import { defineStore } from 'pinia'
import { storage } from '@/device/storage'

/** The login reply's data, kept whole; logged out it is empty. */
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
  /** The user's business entity at login, its name and its certification state. */
  jyztId?: string
  jyztmc?: string
  jyztShzt?: string
  /** "administrator" runs the platform. It chooses what is shown; every right is the server's to check. */
  role?: string
}

/** GCJ-02, decimal degrees. */
export interface Position {
  lat: number
  lon: number
}

/** A person of the family tree. */
export interface FamilyMember {
  name: string
  /** Relation to the parent, such as "儿子"; empty for the root. */
  relation: string
  spouse?: FamilyMember[] | ''
  children?: FamilyMember[]
}

/** A server record that lists share through the store. */
export interface SharedRecord {
  id: string
  collectNum?: number
  commentNum?: number
  likeNum?: number
  [field: string]: unknown
}

export const useUserStore = defineStore('user', {
  state: () => ({
    hasLogin: Boolean(storage.get('hasLogin')),
    company_auth_info: storage.get<AuthRecord>('COMPANY_AUTH_INFO') ?? {},
    jyztId: storage.get<string>('jyztId') ?? '',
    location: storage.get<Position>('location'),
    address: '',
    city: '',
    discussList: [] as SharedRecord[],
    PlantList: [] as SharedRecord[],
    SpecialList: [] as SharedRecord[],
    MyPlantCollect: [] as SharedRecord[],
    MyDiscussCollect: [] as SharedRecord[],
    MyExpertCollect: [] as SharedRecord[],
    MyNewsCollect: [] as SharedRecord[],
    MyPlantThumbsUp: [] as SharedRecord[],
    MyDiscussThumbsUp: [] as SharedRecord[],
    expertThumbsUp: [] as SharedRecord[],
    newsThumbsUp: [] as SharedRecord[],
    MyPublishAll: [] as SharedRecord[],
    PublishCheckCenter: [] as SharedRecord[],
    MyPublishCheckOK: [] as SharedRecord[],
    MyPublishCheckNO: [] as SharedRecord[],
    /** Asks the trading shell to open its "mine" tab after a login. */
    isChanquanMePage: false,
    memberTreeList: [] as FamilyMember[],
    rprtMyInteractList: [] as SharedRecord[],
    /** Compass heading when the camera or the album was last opened. */
    degree: '' as number | '' | null,
    hasBidding: null as boolean | null,
    hasProduct: null as boolean | null,
  }),

  getters: {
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
    /** Clears the whole storage. `hasLogin` and the rest keep their values until their own change. */
    SET_LOGOUT() {
      storage.clear()
      this.company_auth_info = {}
    },
    setJyztId(id: string) {
      this.jyztId = id
    },
    setLocation(position: Position) {
      this.location = position
      storage.set('location', position)
    },
    setAddress(address: string) {
      this.address = address
    },
    setCity(city: string) {
      this.city = city
    },
    setDiscuss(rows: SharedRecord[]) {
      this.discussList = rows
    },
    setPlant(rows: SharedRecord[]) {
      this.PlantList = rows
    },
    setSpecial(rows: SharedRecord[]) {
      this.SpecialList = rows
    },
    setMyPlantCollect(rows: SharedRecord[]) {
      this.MyPlantCollect = rows
    },
    setMyDiscussCollect(rows: SharedRecord[]) {
      this.MyDiscussCollect = rows
    },
    setMyExpertCollect(rows: SharedRecord[]) {
      this.MyExpertCollect = rows
    },
    setMyNewsCollect(rows: SharedRecord[]) {
      this.MyNewsCollect = rows
    },
    setMyPlantThumbsUp(rows: SharedRecord[]) {
      this.MyPlantThumbsUp = rows
    },
    setMyDiscussThumbsUp(rows: SharedRecord[]) {
      this.MyDiscussThumbsUp = rows
    },
    setExpertThumbsUp(rows: SharedRecord[]) {
      this.expertThumbsUp = rows
    },
    setNewsThumbsUp(rows: SharedRecord[]) {
      this.newsThumbsUp = rows
    },
    setMyPublishAll(rows: SharedRecord[]) {
      this.MyPublishAll = rows
    },
    setMyPublishCheckCenter(rows: SharedRecord[]) {
      this.PublishCheckCenter = rows
    },
    setMyPublishCheckOK(rows: SharedRecord[]) {
      this.MyPublishCheckOK = rows
    },
    setMyPublishCheckNO(rows: SharedRecord[]) {
      this.MyPublishCheckNO = rows
    },
    SETCHANQUANPAGE(value: boolean) {
      this.isChanquanMePage = value
    },
    SETTREELIST(tree: FamilyMember[]) {
      this.memberTreeList = tree
    },
    setRprtMyInteractList(rows: SharedRecord[]) {
      this.rprtMyInteractList = rows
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
