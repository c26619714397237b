import { trackWrite } from '@/app/savedChanges'
import { call, get, NoResponseError, parseReply, post, put } from '../client/call'
import { getOwnUserId } from '../client/callsWithLogin'
import { uploadFile } from '../client/upload'

export interface UserRecord {
  id: string
  realName: string
  cellphone: string
  /** The user's address. */
  location: string
}

/** The logged-in user with the requested business entity, or with the server's default one. */
export interface ProfileSummary {
  headImg: string
  nickname: string
  cellphone: string
  /** The account's phone number. */
  ophone: string
  businessId: string
  businessName: string
  /** Certification of the entity: "0" under review, "1" passed, "2" rejected, else not certified. */
  shzt: string
}

export const getCurrentUser = () =>
  call<UserRecord>(`/base/api/sys/user/${getOwnUserId()}`, {}, 'get')
export const getProfileSummary = get<ProfileSummary | null, { businessId?: string } | void>(
  '/brenu/api/tUserOwn/getNicknameAndPhoneAndImg',
)
export const updateNickname = put<unknown, { nickname: string }>(
  '/brenu/api/tUserOwn/updateNickname',
  { queryKeys: ['nickname'] },
)
export const logoutUser = post<{ cellphone?: string } | null>('/base/api/logout')
/** Returns no displayable image: use `loadCaptcha`. */
export const captchaLetterCode = get<unknown, object>('/base/api/captchaLetterCode')

/**
 * Uploads the user's avatar. The server also expects the file's local path in the query. Unlike other uploads, this one
 * changes a record, so it may have been stored if the response is lost.
 */
export const updateAvatar = (picture: File, localPath: string) =>
  trackWrite(
    uploadFile(
      `/brenu/api/tUserOwn/updateHeadImg?headImg=${encodeURIComponent(localPath)}`,
      picture,
    )
      .catch((cause: unknown) => {
        throw new NoResponseError('The avatar upload got no answer', { cause })
      })
      .then(parseReply),
    [],
  )
