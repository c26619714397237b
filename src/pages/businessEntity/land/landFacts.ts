import type { LandRecord } from '@/api/people/entityRegisterCalls'
import { readRecord } from '@/app/pageLink'
import { pointsOf, readMapData } from '@/components/place/map/engine/mapGeometry'
import type { MapRegion } from '@/components/place/map/mapRecords'
import { wgs84_to_gcj02 } from '@/utils/coordinates'
import { dayOrTime } from '@/utils/recordTimes'

/** What land is, by the code that the register keeps. Plots keep the words themselves. */
export const landNatures = [
  { text: '承包地', value: '149' },
  { text: '四荒地', value: '148' },
  { text: '集体资源资产', value: '147' },
  { text: '其他', value: '150' },
]

const natureOf = (kept: string | number | undefined) =>
  landNatures.find(({ text, value }) => [text, value].includes(String(kept)))

export const natureText = (kept: string | number | undefined) => natureOf(kept)?.text ?? ''
/** What is none of these stays as it was kept. */
export const natureCode = (kept: string | number | undefined) =>
  natureOf(kept)?.value ?? String(kept ?? '')

export const yesOrNo = [
  { text: '是', value: '1' },
  { text: '否', value: '0' },
]

/** The code may come as a number or as a text; nothing, or an empty text, means that nobody has chosen. */
export const yesNo = (code: number | string | null | undefined) =>
  yesOrNo.find(({ value }) => value === String(code))?.text ?? ''

export const term = ({ lzqxq, lzqxz }: LandRecord) =>
  `${dayOrTime(lzqxq) || '-'} 至 ${dayOrTime(lzqxz) || '-'}`

/** The border as maps take it, GCJ-02. Plots have theirs as a drawing; some land has none. */
export function regionsOfLand({ id, rangeArray, kjwz }: LandRecord): MapRegion[] {
  const drawn = readMapData(kjwz).map((shape) =>
    pointsOf(shape).map((point) => wgs84_to_gcj02(...point)),
  )
  const entered = readRecord<unknown[]>(rangeArray)
  const rings = entered?.length ? [entered] : drawn
  return rings.map((ring, part) => ({ id: `${id}-${part}`, rangeList: JSON.stringify(ring) }))
}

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
