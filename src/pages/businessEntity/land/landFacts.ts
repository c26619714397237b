import type { LandRecord } from '@/api/people/entityRegisterCalls'
import { readRecord } from '@/app/pageLink'
import { pointsOf, readMapData } from '@/components/place/map/engine/mapGeometry'
import type { MapRegion } from '@/components/place/map/mapRecords'
import { wgs84_to_gcj02 } from '@/utils/coordinates'
import { dayOrTime } from '@/utils/recordTimes'

/** Types of land, with the codes that the register stores. Plots store the text instead. */
export const landNatures = [
  { text: '承包地', value: '149' },
  { text: '四荒地', value: '148' },
  { text: '集体资源资产', value: '147' },
  { text: '其他', value: '150' },
]

const natureOf = (kept: string | number | undefined) =>
  landNatures.find(({ text, value }) => [text, value].includes(String(kept)))

export const natureText = (kept: string | number | undefined) => natureOf(kept)?.text ?? ''
/** An unknown land type stays unchanged. */
export const natureCode = (kept: string | number | undefined) =>
  natureOf(kept)?.value ?? String(kept ?? '')

export const yesOrNo = [
  { text: '是', value: '1' },
  { text: '否', value: '0' },
]

/** The code may be a number or a string. Null or an empty string means that nothing is selected. */
export const yesNo = (code: number | string | null | undefined) =>
  yesOrNo.find(({ value }) => value === String(code))?.text ?? ''

export const term = ({ lzqxq, lzqxz }: LandRecord) =>
  `${dayOrTime(lzqxq) || '-'} 至 ${dayOrTime(lzqxz) || '-'}`

/** Returns the outlines in GCJ-02, as maps require. Plots have a WGS-84 drawing instead; some land has neither. */
export function regionsOfLand({ id, rangeArray, kjwz }: LandRecord): MapRegion[] {
  const drawn = readMapData(kjwz).map((shape) =>
    pointsOf(shape).map((point) => wgs84_to_gcj02(...point)),
  )
  const entered = readRecord<unknown[]>(rangeArray)
  const rings = entered?.length ? [entered] : drawn
  return rings.map((ring, part) => ({ id: `${id}-${part}`, rangeList: JSON.stringify(ring) }))
}

/** Empty values for the fields that the land form and the plot form share. */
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
