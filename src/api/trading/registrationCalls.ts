import { del, get, post } from '../client/call'
import { type LoginId, withRequiredLogin } from '../client/callsWithLogin'
import type { StringOrNumber } from '../client/recordTypes'
import type { Rows } from '../client/request'

export interface RegistrationStep {
  name: string
  showTime: string
  /** 0 upcoming, 1 current, 2 passed, 3 failed. */
  zt: StringOrNumber
}

export interface RegistrationProgress {
  bmid: string
  jpid: string
  /** The project's id and number. */
  tdjyqid: string
  xmid: string
  xzqh: string
  /** Only the steps reached so far. */
  processList: RegistrationStep[]
}

export const getRegistrationProgress = withRequiredLogin(
  get<RegistrationProgress | null, LoginId & { jpid: string }>(
    '/portal/api/tJyglJpgl/getAppBmrJpProcess',
  ),
)
export interface AttachmentKind {
  id: string
  name: string
  /** "1": required. */
  required: StringOrNumber
}

export interface Attachment {
  id: string
  /** Id of its `AttachmentKind`. */
  fId: string
  /** Name of its kind; registration materials use `fLxmc`. */
  flxmc?: string
  fLxmc?: string
  /** The stored name. */
  fileName: string
  fileSize: string
}

interface AttachmentDraft extends Omit<Attachment, 'id' | 'fLxmc'> {
  /** Purpose of the attachment; "2": materials of a registration. */
  jdid: string
  xmid: string
  /** Id of the registration. */
  glid: string
  /** Variety of the property, an `id` of the dictionary "品种". */
  ywId: string
  uploadUserid: string
  uploadUser: string
}

interface RegistrationMaterials {
  projectStatus: string
  infoSign: string
  /** Contracts. */
  htFileList: { fileName: string }[]
  /** Files submitted by the registrant. */
  lrfsqFileList: Attachment[]
}

/** `ywCode`: first character of the project's number. */
export const getAttachmentKinds = get<
  AttachmentKind[] | null,
  { ywCode: string; code: StringOrNumber; zt: StringOrNumber }
>('/portal/api/proAttachmentConfig/getFjList')
export const getAttachments = get<Rows<Attachment>, { jdid: string; xmid: string; glid: string }>(
  '/portal/api/proAttachmentFile/list',
)
export const addAttachment = post<unknown, AttachmentDraft>('/portal/api/proAttachmentFile')
export const deleteAttachment = del<unknown, { id: string }>(
  '/portal/api/proAttachmentFile/deleteById',
  { queryKeys: ['id'] },
)
export const getRegistrationMaterials = get<RegistrationMaterials | null, { lrfsqId: string }>(
  '/portal/api/mh/tJyglJygl/app/getJyglFjByLrf',
)
