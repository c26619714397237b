import type { LandRecord } from '@/api/people/entityRegisterCalls'
import { readRecord } from '@/app/pageLink'
import { pointsOf, readMapData } from '@/components/place/map/engine/mapGeometry'
import type { MapRegion } from '@/components/place/map/mapRecords'
import { wgs84ToGcj02 } from '@/utils/coordinates'
import { formatDateOrTime } from '@/utils/recordTimes'

/** Natures of land ("资源性质"), with the codes that the land form stores in `zyxz`. The plot form stores labels there. */
export const landNatures = [
  { text: '承包地', value: '149' },
  { text: '四荒地', value: '148' },
  { text: '集体资源资产', value: '147' },
  { text: '其他', value: '150' },
]

const findLandNature = (storedNature: string | number | undefined) =>
  landNatures.find(({ text, value }) => [text, value].includes(String(storedNature)))

export const getNatureLabel = (storedNature: string | number | undefined) =>
  findLandNature(storedNature)?.text ?? ''
/** Returns the code for a stored code or label. An unknown value is returned unchanged. */
export const getNatureCode = (storedNature: string | number | undefined) =>
  findLandNature(storedNature)?.value ?? String(storedNature ?? '')

export const formatTerm = ({ lzqxq, lzqxz }: LandRecord) =>
  `${formatDateOrTime(lzqxq) || '-'} 至 ${formatDateOrTime(lzqxz) || '-'}`

/**
 * Returns the outlines of a piece of land in GCJ-02: the entered one, or else the drawn ones, converted from WGS-84.
 * Some land has neither.
 */
export function getLandOutlines({ id, rangeArray, kjwz }: LandRecord): MapRegion[] {
  const drawnRings = readMapData(kjwz).map((shape) =>
    pointsOf(shape).map((point) => wgs84ToGcj02(...point)),
  )
  const enteredRing = readRecord<unknown[]>(rangeArray)
  const rings = enteredRing?.length ? [enteredRing] : drawnRings
  return rings.map((ring, index) => ({ id: `${id}-${index}`, rangeList: JSON.stringify(ring) }))
}

/** Creates empty values for the fields whose components the land form and the plot form share, such as `LandTerm`. */
export const createEmptyLandFields = () => ({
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
