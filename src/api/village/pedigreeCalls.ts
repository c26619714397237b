import { get, getById, listOf, post, put, removeById } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

/**
 * The user's permission for a pedigree: `have` (owner) everything, `edit` (collaborator) its members, `view` read only.
 */
type PedigreePermission = 'have' | 'edit' | 'view'

/** The genealogy of one clan. */
export interface Pedigree {
  id: string
  /** Number assigned by the platform. */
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
  /** Picture addresses: a list in requests, JSON text in responses. */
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
  /** Order of birth: 1 to 20; 21 for a child without a number. */
  sort: number | string | null
  birthday: string
  birthplace: string
  /** 1 living, 0 dead. */
  isAlive: number
  deathDay: string
  deathAge: string
  /** Place of the grave. */
  deathPlace: string
  /** Photo addresses: lists in requests, JSON text in responses. */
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

/** The relative that a new member is linked to, and the relation. Empty for a clan's first member. */
export interface Relation {
  parentId?: string
  parentRelation?: Relative
}

/** A person in the clan tree, with spouses and children. */
export interface ClanTreeNode {
  id?: string
  parentId?: string | number
  name: string
  lastName?: string | null
  sex: string
  /** The generation as a Chinese numeral. */
  level: string
  /** "始祖", "妻子", "丈夫", "儿子", "女儿"; empty for a person without a parent node. */
  relation?: string
  sort?: number | string | null
  headPicture?: string | null
  spouse?: ClanTreeNode[] | null
  children?: ClanTreeNode[] | null
  /** Whether the children are shown. */
  show?: boolean
}

/** A user who is, or can become, a collaborator on a pedigree. */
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
  /** "asc" or "desc" by creation time; empty: last updated first. */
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

/** Returns an empty list for a clan without members. */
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
/** Both return the new state. */
export const collectPedigree = post<boolean | null, NamedCollect>(collects)
export const uncollectPedigree = get<boolean | null, NamedCollect>(`${collects}/cancelCollect`, {
  tells: 'always',
})
