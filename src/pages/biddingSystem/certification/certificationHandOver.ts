import type {
  CertificationRecord,
  OcrFields,
  OwnEntityRecord,
} from '@/api/people/certificationCalls'
import { readRecord } from '@/app/pageLink'
import { isSameId } from '@/utils/isSameId'
import type { PaperPhoto } from '../certificationPapers/papersToPhotograph'
import { personType } from './certifiedKinds'

/** Data from the photographed documents, as passed between the certification pages. */
export interface DocumentData {
  type: string
  /** Texts read from the identity card's portrait side, and from the licence. */
  personInfo: OcrFields
  compyInfo: OcrFields
  blockList: PaperPhoto[]
}

/** `DocumentData` as query parameters, with the records as JSON strings. */
export interface DocumentDataQuery {
  type?: string
  personInfo?: string
  compyInfo?: string
  blockList?: string
}

/** Stored names of photos that a certification has sent, so that leaving their page loses nothing. */
export const submittedPhotos = new Set<string>()

export const parseDocumentData = ({ type, ...texts }: DocumentDataQuery): DocumentData => ({
  type: type ?? personType,
  personInfo: readRecord<OcrFields>(texts.personInfo) ?? {},
  compyInfo: readRecord<OcrFields>(texts.compyInfo) ?? {},
  blockList: readRecord<PaperPhoto[]>(texts.blockList) ?? [],
})

const getOcrText = (ocrFields: OcrFields, label: string) => ocrFields[label]?.words ?? ''

/** Returns the numbers that identify an entity on the server; 1 replaces a number that could not be read. */
export const getEntityNumbers = ({
  type,
  personInfo,
  compyInfo,
}: Omit<DocumentData, 'blockList'>) => ({
  flag: 1 as const,
  sfzhm: getOcrText(personInfo, '公民身份号码') || (1 as const),
  ...(type !== personType && { yyzz: getOcrText(compyInfo, '社会信用代码') || (1 as const) }),
})

/** Whether the person on the identity card is the legal representative named on the licence. */
export const isRepresentative = ({
  personInfo,
  compyInfo,
}: Pick<DocumentData, 'personInfo' | 'compyInfo'>) =>
  getOcrText(personInfo, '姓名') === getOcrText(compyInfo, '法人')

type DocumentFields = Pick<
  CertificationRecord,
  | 'jyztmc'
  | 'addr'
  | 'lxr'
  | 'sfzhm'
  | 'fddbr'
  | 'yyzz'
  | 'createdate'
  | 'jyfw'
  | 'yyzzzp'
  | 'sfzzm'
  | 'sfzfm'
>

/** Returns the entity's fields that come from the documents. */
export function getDocumentFields({
  type,
  personInfo,
  compyInfo,
  blockList,
}: DocumentData): DocumentFields {
  const isPerson = type === personType
  const getPhotoName = (photoId: PaperPhoto['id']) =>
    blockList.find(({ id }) => id === photoId)?.imgUrl ?? ''
  return {
    jyztmc: isPerson ? getOcrText(personInfo, '姓名') : getOcrText(compyInfo, '单位名称'),
    addr: isPerson ? getOcrText(personInfo, '住址') : getOcrText(compyInfo, '地址'),
    lxr: getOcrText(personInfo, '姓名'),
    sfzhm: getOcrText(personInfo, '公民身份号码'),
    fddbr: getOcrText(compyInfo, '法人'),
    yyzz: getOcrText(compyInfo, '社会信用代码'),
    createdate: getOcrText(compyInfo, '成立日期'),
    jyfw: getOcrText(compyInfo, '经营范围'),
    yyzzzp: getPhotoName(1),
    sfzzm: getPhotoName(2),
    sfzfm: getPhotoName(3),
  }
}

/** Whether the documents are those of this entity. A person's own record has no licence number. */
export function isSameEntity(
  documentData: DocumentData,
  { yyzz, sfzhm }: Pick<OwnEntityRecord, 'yyzz' | 'sfzhm'>,
) {
  const documentFields = getDocumentFields(documentData)
  return documentData.type === personType
    ? !yyzz && isSameId(sfzhm, documentFields.sfzhm)
    : isSameId(yyzz, documentFields.yyzz)
}

/** Returns the registered capital as printed, for example "500.00万元". */
export const getPrintedCapital = ({ compyInfo }: Pick<DocumentData, 'compyInfo'>) =>
  getOcrText(compyInfo, '注册资本')
