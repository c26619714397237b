import type { Detection, TraceRecord, TraceView } from '@/api/farm/traceCalls'
import { wgs84ToGcj02 } from '@/utils/coordinates'
import { dayOf } from '@/utils/recordTimes'
import { pointsOf, readMapData } from '../../place/map/engine/mapGeometry'
import { pointOf } from '../../place/map/mapRecords'
import type { Spot } from '../../place/map/places/getMapAppLinks'

type ClassNames = Partial<Pick<TraceRecord, 'classify1' | 'classify2'>>

export const getProductClassName = ({ classify1, classify2 }: ClassNames) =>
  classify2 || classify1 || ''

/** Returns the first two characters of the product's class, shown if there is no picture. */
export const getClassLetters = (names: ClassNames) =>
  [...getProductClassName(names)].slice(0, 2).join('')

/** Whether a paper is a certificate. The others are test reports, which name the tester instead of an expiry date. */
const isCertificate = ({ type }: Detection) => Number(type) < 3

export const factsOf = (paper: Detection): [label: string, value: string][] =>
  isCertificate(paper)
    ? [
        ['证书编号:', paper.number || '-'],
        ['批准日期:', dayOf(paper.approveTime)],
        ['有效期:', dayOf(paper.validTime)],
      ]
    : [
        ['检测机构:', paper.detectionGroup || '-'],
        ['报告编号:', paper.number ?? ''],
        ['颁发日期:', dayOf(paper.approveTime)],
      ]

const certificateTypes = [
  { type: 1, text: '绿色认证' },
  { type: 2, text: '有机认证' },
]
export const getCertificateTags = (papers: Detection[]) =>
  certificateTypes
    .filter(({ type }) => papers.some((paper) => Number(paper.type) === type))
    .map(({ text }) => ({ text, tone: 'good' as const }))

type Plot = NonNullable<TraceView['tdzyList']>[number]

/** Returns a plot's coordinates in GCJ-02: the stored ones or, if they are missing, a corner of its outline. */
export function placeOfPlot({ jd, wd, kjwz }: Plot): Spot | undefined {
  const storedPoint = pointOf(jd, wd)
  if (storedPoint) return { lon: storedPoint[0], lat: storedPoint[1] }
  const corner = readMapData(kjwz).flatMap(pointsOf)[0]
  if (!corner) return undefined
  const [lon, lat] = wgs84ToGcj02(...corner)
  return { lon, lat }
}
