import type { LandRecord } from '@/api/entityRegisters'
import type { MapRegion } from '@/components/map/records'

/** What land is, by the code that the register keeps. Plots keep the words themselves. */
export const natures = [
  { text: '承包地', value: '149' },
  { text: '四荒地', value: '148' },
  { text: '集体资源资产', value: '147' },
  { text: '其他', value: '150' },
]

const natureOf = (kept: string | number | undefined) =>
  natures.find(({ text, value }) => [text, value].includes(String(kept)))

export const natureText = (kept: string | number | undefined) => natureOf(kept)?.text ?? ''
export const natureCode = (kept: string | number | undefined) => natureOf(kept)?.value ?? ''

/** The server sends 1 also as a text; an empty text means that nobody has chosen. */
export const yesNo = (value: number | string | undefined) =>
  String(value) === '1' ? '是' : value === 0 ? '否' : ''

export const term = ({ lzqxq, lzqxz }: LandRecord) => `${lzqxq || '-'} 至 ${lzqxz || '-'}`

/** The border as maps take it; land without one has no region. */
export const regionOf = ({ id, rangeArray }: LandRecord): MapRegion[] =>
  rangeArray?.length ? [{ id, rangeList: JSON.stringify(rangeArray) }] : []

/** What both forms ask besides, as long as nothing is said. */
export const blankParticulars = () => ({
  lzqxq: '',
  lzqxz: '',
  isPermanentBasicLand: '' as number | string,
  isHighLand: '' as number | string,
  landStatusDesc: '',
  dongzhi: '',
  xizhi: '',
  nanzhi: '',
  beizhi: '',
  transName: '',
  transAddress: '',
  transCreditCode: '',
  transLar: '',
  transIdCard: '',
  transContacts: '',
  transCellphone: '',
  zyms: '',
  bz: '',
})
