import type { CertificationRecord, OcrFields } from '@/api/people/certificationCalls'
import { readRecord } from '@/app/pageLink'
import type { PaperPhoto } from '../certificationPapers/papersToPhotograph'
import { person } from './certifiedKinds'

/** Data from the photographed documents, as passed to the form. */
export interface DocumentData {
  type: string
  /** Texts read from the identity card's portrait side, and from the licence. */
  personInfo: OcrFields
  compyInfo: OcrFields
  blockList: PaperPhoto[]
}

/** `DocumentData` as the query of a page. */
export interface DocumentDataQuery {
  type?: string
  personInfo?: string
  compyInfo?: string
  blockList?: string
}

export const parseDocumentData = ({ type, ...texts }: DocumentDataQuery): DocumentData => ({
  type: type ?? person,
  personInfo: readRecord<OcrFields>(texts.personInfo) ?? {},
  compyInfo: readRecord<OcrFields>(texts.compyInfo) ?? {},
  blockList: readRecord<PaperPhoto[]>(texts.blockList) ?? [],
})

const textIn = (words: OcrFields, label: string) => words[label]?.words ?? ''

/** Returns the numbers that identify an entity on the server; 1 replaces a number that could not be read. */
export const numbersIn = ({ type, personInfo, compyInfo }: Omit<DocumentData, 'blockList'>) => ({
  flag: 1 as const,
  sfzhm: textIn(personInfo, '公民身份号码') || (1 as const),
  ...(type !== person && { yyzz: textIn(compyInfo, '社会信用代码') || (1 as const) }),
})

/** Whether the licence belongs to the person on the identity card. */
export const isRepresentative = ({
  personInfo,
  compyInfo,
}: Pick<DocumentData, 'personInfo' | 'compyInfo'>) =>
  textIn(personInfo, '姓名') === textIn(compyInfo, '法人')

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
export function readFromPapers({
  type,
  personInfo,
  compyInfo,
  blockList,
}: DocumentData): DocumentFields {
  const isPerson = type === person
  const photoUrl = (wanted: PaperPhoto['id']) =>
    blockList.find(({ id }) => id === wanted)?.imgUrl ?? ''
  return {
    jyztmc: isPerson ? textIn(personInfo, '姓名') : textIn(compyInfo, '单位名称'),
    addr: isPerson ? textIn(personInfo, '住址') : textIn(compyInfo, '地址'),
    lxr: textIn(personInfo, '姓名'),
    sfzhm: textIn(personInfo, '公民身份号码'),
    fddbr: textIn(compyInfo, '法人'),
    yyzz: textIn(compyInfo, '社会信用代码'),
    createdate: textIn(compyInfo, '成立日期'),
    jyfw: textIn(compyInfo, '经营范围'),
    yyzzzp: photoUrl(1),
    sfzzm: photoUrl(2),
    sfzfm: photoUrl(3),
  }
}

/** Returns the registered capital as printed, for example "500.00万元". */
export const printedCapital = ({ compyInfo }: Pick<DocumentData, 'compyInfo'>) =>
  textIn(compyInfo, '注册资本')
