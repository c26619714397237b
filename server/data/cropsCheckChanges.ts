import { sampleId } from './samples'

/** What somebody found on a plot, other than what was on record. */
export interface Change {
  id: string
  userId: string
  fullname: string
  dkbm: string
  dkmc: string
  /** The planting type before and after. */
  type: string
  type2: string
  /** Addresses joined by ",". */
  images: string
  comments: string
  createTime: string
}

type Plot = Pick<Change, 'dkbm' | 'dkmc' | 'type' | 'type2'>
type Finding = Omit<Change, 'id' | 'dkbm' | 'dkmc' | 'type'>

/** Of the villages that somebody has looked at. */
export const changes: Change[] = []

/** To be called before the plot takes its new type. One that finds what was on record is no change. */
export function noteChange({ dkbm, dkmc, type, type2 }: Plot, finding: Finding) {
  if (!finding.type2 || finding.type2 === (type2 || type)) return
  const id = sampleId('cropsCheckChange', changes.length)
  changes.push({ ...finding, id, dkbm, dkmc, type: type2 || type })
}
