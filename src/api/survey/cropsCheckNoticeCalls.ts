/*
 * Declares the requests that list crop-check notices, load one of them, and send or list
 * complaints, with both lists taking `Page` parameters.
 */
import { get, getById, post } from '../client/call'
import type { Page } from '../client/recordTypes'
import type { Rows } from '../client/request'

interface CropCheckNotice {
  id: string
  title: string
  source?: string
  createTime?: string
}

interface Complaint {
  phone: ''
  /** URLs joined by ",". */
  pictures: string
  /** The problem type's `dictCode` and its label. */
  classify: string
  classifyName: string
  report: string
  /** WGS-84. */
  jd: number | string
  wd: number | string
  address: string
}

/**
 * Every field is optional, so a row may lack even its `id`.
 */
interface OwnComplaint {
  id?: string
  classifyStr?: string
  report?: string
  createTime?: string
}

export const getCheckNotices = get<Rows<CropCheckNotice>, Page>('/zzhc/api/app/zzhcNotice/list')
/**
 * The result may be null; `content` is typed here only, not on list rows.
 */
export const getCheckNotice = getById<(CropCheckNotice & { content?: string }) | null>(
  '/zzhc/api/app/zzhcNotice/',
)
export const sendComplaint = post<unknown, Complaint>('/zzhc/api/app/zzhcReport')
export const getOwnComplaints = get<Rows<OwnComplaint>, Page>('/zzhc/api/app/zzhcReport/list')
