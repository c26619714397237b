import type { VillageCadre } from '@/store/useVillageStore'
import { get, getById, post, put, withNullAsEmptyList } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Records } from './villageCalls'

export interface VillageMember extends VillageCadre {
  id: string
}

/** `cadreType`: a `dictCode` of "村干部分类"; empty for all. */
export const getVillageCadres = withNullAsEmptyList(
  get<VillageMember[] | null, { villageId: string; cadreType: string }>(
    '/portal/api/portals/villageMembers/membersByVillageId',
  ),
)
export const getAllVillageCadres = withNullAsEmptyList(
  getById<VillageMember[] | null>('/portal/api/villageMembers/getMembersByVillageId/'),
)
export const addVillageCadre = post<null, Omit<VillageMember, 'id'> & { villageId: string }>(
  '/portal/api/villageMembers/app',
)

/** Returns whether the user is a village cadre, and the cadre's id. */
export const checkCadre = get<
  { isVillageMember?: boolean | number | string; leaderId?: string } | null,
  { userId: string }
>('/portal/api/portals/villageMembers/isVillageMember')

/** A letter of a resident to a cadre. */
export interface VillageLetter {
  id: string
  name: string
  phone: string
  /** The cadre's name and id. */
  leader: string
  leaderId?: string
  leftMessage: string
  /** Whether the cadre has answered the letter. */
  isAnswer?: boolean | number | string
  answerMessage?: string | null
}

type LetterDraft = Pick<VillageLetter, 'name' | 'phone' | 'leader' | 'leftMessage'> & {
  leaderId: string
  submitState: false
}

/** `phone`: search text; `leaderId`: letters to this cadre; `userId`: letters by this resident. */
type LetterSearch = Page & {
  isAnswer?: '' | '0' | '1'
  phone: string
  villageId: string
} & ({ leaderId: string } | { userId: string })

export const sendVillageLetter = post<null, LetterDraft>('/portal/api/portals/villageMessage')
export const getVillageLetters = get<Records<VillageLetter>, LetterSearch>(
  '/portal/api/portals/villageMessage/getMessageList',
)
export const answerVillageLetter = post<null, Pick<VillageLetter, 'id' | 'answerMessage'>>(
  '/portal/api/portals/villageMessage/answerMessage',
)

interface Resident {
  id: string
  userId: string
  villageId: string
  name: string | null
  phone: string | null
  address: string | null
  /** Photo URLs of the front and back of the identity card. */
  cardPhotoList?: string[] | null
  /** URL of the person's photo: an array with one element or none. */
  personPhotoList?: string[] | null
}

type ResidentDraft = Omit<Resident, 'id'> & { smsCode: string }

export const registerResident = post<null, ResidentDraft>('/portal/api/villageResident')
export const updateResident = put<null, ResidentDraft & { id: string }>(
  '/portal/api/villageResident',
)
export const getResident = getById<Resident | null>('/portal/api/villageResident/')
/** Sends a resident an SMS code. If `code` in the reply is 204, no SMS was sent. */
export const sendResidentSmsCode = get<null, { phone: string }>(
  '/base/api/register/sendMsgResident',
)
