import { get, getById, listOf, post, put, removeById } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

/** What the asking user may do with a pedigree: its owner all, a collaborator its members, others read. */
type PedigreePermission = 'have' | 'edit' | 'view'

/** The book of one clan. */
export interface Pedigree {
  id: string
  /** The platform's own number for it. */
  number: string
  surname: string
  name: string
  addressCode: string
  addressCodeVo: string
  /** The region's levels; `country` is the county. */
  addressCodeVoObj: Partial<
    Record<'province' | 'provinceCode' | 'city' | 'cityCode' | 'country' | 'countryCode', string>
  > | null
  /** 堂号, the name of the clan's hall. */
  hallName: string
  introduction: string
  /** Addresses: sent as a list, given back as its JSON text. */
  pictures: string | string[] | null
  contacts: string
  contactsPhone: string
  familyCount: number
  updateTime: string
  permission: PedigreePermission
}

type PedigreeDraft = Partial<Pedigree>

/** One person of a clan. */
export interface ClanMember {
  id?: string
  familyId: string
  lastName: string
  firstName: string
  headPicture: string
  sex: string
  /** 字辈, the name that a whole generation shares. */
  generation: string
  commonName: string
  nickName: string
  /** Order of birth: 1 to 20, and 21 for a child without a numbered place. */
  sort: number | string | null
  birthday: string
  birthplace: string
  /** 1 living, 0 dead. */
  isAlive: number
  deathDay: string
  deathAge: string
  /** Where the grave is. */
  deathPlace: string
  /** Both lists of photos are sent as lists and given back as JSON text. */
  deathPicture: string | string[] | null
  relatePicture: string | string[] | null
  introduction: string
  homePlace: string
  currentPlace: string
  school: string
  educational: string
  company: string
  position: string
}

export type Relative = 'father' | 'mother' | 'spouse' | 'brother' | 'son' | 'daughter'

/** Whom a new member belongs to, and how. The first of a clan belongs to nobody. */
export interface Relation {
  parentId?: string
  parentRelation?: Relative
}

/** A person as the tree holds him: with his spouses, and his children below him. */
export interface ClanTreeNode {
  id?: string
  parentId?: string | number
  name: string
  lastName?: string | null
  sex: string
  /** The generation as a Chinese numeral. */
  level: string
  /** "始祖", "妻子", "丈夫", "儿子", "女儿"; empty for who hangs below nobody. */
  relation?: string
  sort?: number | string | null
  headPicture?: string | null
  spouse?: ClanTreeNode[] | null
  children?: ClanTreeNode[] | null
  /** Whether the children are drawn. */
  show?: boolean
}

/** A user of the platform who shares, or may share, the work on a pedigree. */
export interface CooperationUser {
  id: string
  headImg: string
  nickname: string
  cellphone: string
}

interface Records<Row> {
  records: Row[]
  total: number
}
type OwnList = Page & { userId: string; name: string }
type Cooperation = { familyId: string; userId: string }
type Collect = { userId: string; serviceId: string }
type NamedCollect = Collect & { serviceType: 'family' }

const families = '/brenu/api/ftFamily'
const members = '/brenu/api/ftChildren'
const permissions = '/brenu/api/ftPermission'
const collects = '/brenu/api/brenuCollect'

export const getFamilyPedigreeStatistics = get<{
  surnameCount?: number
  nameCount?: number
  membersCount?: number
} | null>(`${families}/appStatistics`)

export interface SquareFilters {
  surname?: string
  name?: string
  addressCode?: string
  /** "asc" or "desc" by founding; empty: the latest revision first. */
  sortCreate?: string
  jd?: number
  wd?: number
}

export const getFamilyPedigreeList = get<Records<Pedigree>, Page & SquareFilters>(
  `${families}/getPageList`,
)
export const getFamilyPedigreeDetail = getById<Pedigree | null>(`${families}/`)
export const addFamilyPedigree = post<unknown, PedigreeDraft>(families)
export const putFamilyPedigree = put<unknown, PedigreeDraft>(families)
export const deleteFamilyPedigree = removeById(`${families}/`)
export const getMyFamilyPedigree = get<Rows<Pedigree>, OwnList>(`${families}/ftMyFamily`)
export const getCollectedPedigrees = get<Rows<Pedigree>, OwnList>(`${families}/ftMyCollect`)

/** A clan without members has no tree yet. */
export const getFamilyTree = listOf(
  get<ClanTreeNode[] | null, { familyId: string }>(`${families}/getFamilyTree`),
)
export const getClanMemberDetail = getById<ClanMember | null>(`${members}/`)
export const addClanMember = post<unknown, ClanMember & Relation>(members)
export const putClanMember = put<unknown, ClanMember>(members)
export const deleteClanMember = removeById(`${members}/`)

export const getCooperationList = get<
  Records<CooperationUser>,
  Page & { keywords: string; familyId: string; permission: 'edit' }
>(`${permissions}/getPermissions`)
export const getUsersByCellphone = get<
  Records<CooperationUser>,
  Page & { cellphone: string; familyId: string }
>(`${permissions}/getUsersByCellphone`)
export const addCooperation = post<unknown, Cooperation & { permission: 'edit' }>(permissions)
export const deleteCooperation = get<unknown, Cooperation>(`${permissions}/deletePermission`, {
  tells: 'always',
})

export const isPedigreeCollected = get<boolean | null, Collect>(`${collects}/isCollect`)
/** Both answer with the new state. */
export const collectPedigree = post<boolean | null, NamedCollect>(collects)
export const uncollectPedigree = get<boolean | null, NamedCollect>(`${collects}/cancelCollect`, {
  tells: 'always',
})
