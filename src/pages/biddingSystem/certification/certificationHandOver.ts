import type { CertificationRecord, PrintedWords } from '@/api/people/certificationCalls'
import { readRecord } from '@/app/pageLink'
import type { PaperPhoto } from '../certificationPapers/papersToPhotograph'
import { person } from './certifiedKinds'

/** What the photographed papers yielded, on its way to the form. */
export interface HandOver {
  type: string
  /** Read from the identity card's portrait side, and from the licence. */
  personInfo: PrintedWords
  compyInfo: PrintedWords
  blockList: PaperPhoto[]
}

/** The same as a page's query. */
export interface HandOverTexts {
  type?: string
  personInfo?: string
  compyInfo?: string
  blockList?: string
}

export const readHandOver = ({ type, ...texts }: HandOverTexts): HandOver => ({
  type: type ?? person,
  personInfo: readRecord<PrintedWords>(texts.personInfo) ?? {},
  compyInfo: readRecord<PrintedWords>(texts.compyInfo) ?? {},
  blockList: readRecord<PaperPhoto[]>(texts.blockList) ?? [],
})

const textIn = (words: PrintedWords, label: string) => words[label]?.words ?? ''

/** The numbers by which the server knows an entity again; 1 stands for one that could not be read. */
export const numbersIn = ({ type, personInfo, compyInfo }: Omit<HandOver, 'blockList'>) => ({
  flag: 1 as const,
  sfzhm: textIn(personInfo, '公民身份号码') || (1 as const),
  ...(type !== person && { yyzz: textIn(compyInfo, '社会信用代码') || (1 as const) }),
})

/** Whether the licence is that of the person whose card was photographed. */
export const isRepresentative = ({
  personInfo,
  compyInfo,
}: Pick<HandOver, 'personInfo' | 'compyInfo'>) =>
  textIn(personInfo, '姓名') === textIn(compyInfo, '法人')

type FromPapers = Pick<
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

/** What the record of the entity takes from the papers. */
export function readFromPapers({ type, personInfo, compyInfo, blockList }: HandOver): FromPapers {
  const isPerson = type === person
  const photo = (wanted: PaperPhoto['id']) =>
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
    yyzzzp: photo(1),
    sfzzm: photo(2),
    sfzfm: photo(3),
  }
}

/** The registered capital as printed, "500.00万元" for example. */
export const printedCapital = ({ compyInfo }: Pick<HandOver, 'compyInfo'>) =>
  textIn(compyInfo, '注册资本')
