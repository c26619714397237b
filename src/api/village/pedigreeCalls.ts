import { get, getById, post, put, removeById, withNullAsEmptyList } from '../client/call'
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
  /** 字辈, the character in a person's name that stands for the generation. */
  generation: string
  commonName: string
  nickName: string
  /** Order of birth: 1 to 20, or 21 if unknown. */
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
  /** Ancestral home (祖籍地). */
  homePlace: string
  currentPlace: string
  school: string
  educational: string
  company: string
  position: string
}

export type Relative = 'father' | 'mother' | 'spouse' | 'brother' | 'son' | 'daughter'

/**
 * Place of a new member in the family tree: `parentRelation` "son" makes the member a son of `parentId`. Empty for a
 * clan's first member.
 */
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
  /** "始祖" (founder), "妻子", "丈夫", "儿子" or "女儿"; may be empty. */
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
type Collaboration = { familyId: string; userId: string }
type FavouritePedigree = { userId: string; serviceId: string }
type TypedFavouritePedigree = FavouritePedigree & { serviceType: 'family' }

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
export const getFamilyTree = withNullAsEmptyList(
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
export const addCooperation = post<unknown, Collaboration & { permission: 'edit' }>(permissionPath)
export const deleteCooperation = get<unknown, Collaboration>(`${permissionPath}/deletePermission`, {
  isWrite: true,
})

export const isPedigreeCollected = get<boolean | null, FavouritePedigree>(
  `${collectPath}/isCollect`,
)
/** Both calls return whether the pedigree is a favourite now. */
export const collectPedigree = post<boolean | null, TypedFavouritePedigree>(collectPath)
export const uncollectPedigree = get<boolean | null, TypedFavouritePedigree>(
  `${collectPath}/cancelCollect`,
  {
    isWrite: true,
  },
)
