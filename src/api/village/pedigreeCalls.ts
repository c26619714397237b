import { get, getById, listOf, post, put, removeById } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

/**
 * The user's permission on a pedigree. `have`: owner, can change everything; `edit`: collaborator, can change members;
 * `view`: read-only.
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
  /** Image URLs: an array in requests, a JSON string in responses. */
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
  /** Photo URLs: arrays in requests, JSON strings in responses. */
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
type OwnPedigreeSearch = Page & { userId: string; name: string }
type Cooperation = { familyId: string; userId: string }
type Collect = { userId: string; serviceId: string }
type NamedCollect = Collect & { serviceType: 'family' }

const familyPath = '/brenu/api/ftFamily'
const memberPath = '/brenu/api/ftChildren'
const permissionPath = '/brenu/api/ftPermission'
const collectPath = '/brenu/api/brenuCollect'

export const getFamilyPedigreeStatistics = get<{
  surnameCount?: number
  nameCount?: number
  membersCount?: number
} | null>(`${familyPath}/appStatistics`)

export interface PedigreeFilters {
  surname?: string
  name?: string
  addressCode?: string
  /** "asc" or "desc" by creation time; empty: last updated first. */
  sortCreate?: string
  jd?: number
  wd?: number
}

export const getFamilyPedigreeList = get<Records<Pedigree>, Page & PedigreeFilters>(
  `${familyPath}/getPageList`,
)
export const getFamilyPedigreeDetail = getById<Pedigree | null>(`${familyPath}/`)
export const addFamilyPedigree = post<unknown, PedigreeDraft>(familyPath)
export const putFamilyPedigree = put<unknown, PedigreeDraft>(familyPath)
export const deleteFamilyPedigree = removeById(`${familyPath}/`)
export const getMyFamilyPedigree = get<Rows<Pedigree>, OwnPedigreeSearch>(
  `${familyPath}/ftMyFamily`,
)
export const getCollectedPedigrees = get<Rows<Pedigree>, OwnPedigreeSearch>(
  `${familyPath}/ftMyCollect`,
)

/** Returns an empty list for a clan without members. */
export const getFamilyTree = listOf(
  get<ClanTreeNode[] | null, { familyId: string }>(`${familyPath}/getFamilyTree`),
)
export const getClanMemberDetail = getById<ClanMember | null>(`${memberPath}/`)
export const addClanMember = post<unknown, ClanMember & Relation>(memberPath)
export const putClanMember = put<unknown, ClanMember>(memberPath)
export const deleteClanMember = removeById(`${memberPath}/`)

export const getCooperationList = get<
  Records<CooperationUser>,
  Page & { keywords: string; familyId: string; permission: 'edit' }
>(`${permissionPath}/getPermissions`)
export const getUsersByCellphone = get<
  Records<CooperationUser>,
  Page & { cellphone: string; familyId: string }
>(`${permissionPath}/getUsersByCellphone`)
export const addCooperation = post<unknown, Cooperation & { permission: 'edit' }>(permissionPath)
export const deleteCooperation = get<unknown, Cooperation>(`${permissionPath}/deletePermission`, {
  errorPresenter: 'always',
})

export const isPedigreeCollected = get<boolean | null, Collect>(`${collectPath}/isCollect`)
/** Both return the new state. */
export const collectPedigree = post<boolean | null, NamedCollect>(collectPath)
export const uncollectPedigree = get<boolean | null, NamedCollect>(`${collectPath}/cancelCollect`, {
  errorPresenter: 'always',
})
