import { sampleId } from './samples'

/** A check of a plot whose result differs from the record. */
export interface Change {
  id: string
  userId: string
  fullname: string
  dkbm: string
  dkmc: string
  /** The planting type before and after. */
  type: string
  type2: string
  /** URLs of the photos, joined by ",". */
  images: string
  comments: string
  createTime: string
}

type Plot = Pick<Change, 'dkbm' | 'dkmc' | 'type' | 'type2'>
type Finding = Omit<Change, 'id' | 'dkbm' | 'dkmc' | 'type'>

/** Contains the changes of a village only after its plots have been requested once. */
export const changes: Change[] = []

/** Records a change if the finding differs from the plot's type. Call this before updating the plot. */
export function recordChange({ dkbm, dkmc, type, type2 }: Plot, finding: Finding) {
  if (!finding.type2 || finding.type2 === (type2 || type)) return
  const id = sampleId('cropsCheckChange', changes.length)
  changes.push({ ...finding, id, dkbm, dkmc, type: type2 || type })
}
