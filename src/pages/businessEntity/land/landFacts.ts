import type { LandRecord } from '@/api/people/entityRegisterCalls'
import { readRecord } from '@/app/pageLink'
import { pointsOf, readMapData } from '@/components/place/map/engine/mapGeometry'
import type { MapRegion } from '@/components/place/map/mapRecords'
import { wgs84ToGcj02 } from '@/utils/coordinates'
import { formatDateOrTime } from '@/utils/recordTimes'

/** Types of land, with the codes that the register stores. Plots store the text instead. */
export const landNatures = [
  { text: '承包地', value: '149' },
  { text: '四荒地', value: '148' },
  { text: '集体资源资产', value: '147' },
  { text: '其他', value: '150' },
]

const findLandNature = (kept: string | number | undefined) =>
  landNatures.find(({ text, value }) => [text, value].includes(String(kept)))

export const natureText = (kept: string | number | undefined) => findLandNature(kept)?.text ?? ''
/** An unknown land type stays unchanged. */
export const natureCode = (kept: string | number | undefined) =>
  findLandNature(kept)?.value ?? String(kept ?? '')

export const yesNoChoices = [
  { text: '是', value: '1' },
  { text: '否', value: '0' },
]

/** The code may be a number or a string. Null or an empty string means that nothing is selected. */
export const yesNoText = (code: number | string | null | undefined) =>
  yesNoChoices.find(({ value }) => value === String(code))?.text ?? ''

export const termText = ({ lzqxq, lzqxz }: LandRecord) =>
  `${formatDateOrTime(lzqxq) || '-'} 至 ${formatDateOrTime(lzqxz) || '-'}`

/** Returns the outlines in GCJ-02, as maps require. Plots have a WGS-84 drawing instead; some land has neither. */
export function regionsOfLand({ id, rangeArray, kjwz }: LandRecord): MapRegion[] {
  const drawnRings = readMapData(kjwz).map((shape) =>
    pointsOf(shape).map((point) => wgs84ToGcj02(...point)),
  )
  const enteredRing = readRecord<unknown[]>(rangeArray)
  const rings = enteredRing?.length ? [enteredRing] : drawnRings
  return rings.map((ring, part) => ({ id: `${id}-${part}`, rangeList: JSON.stringify(ring) }))
}

/** Empty values for the fields that the land form and the plot form share. */
export const emptyLandFields = () => ({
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
