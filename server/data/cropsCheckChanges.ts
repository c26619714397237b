import { createSampleId } from './samples'

/** A change of a plot's planting type by a check. */
export interface PlantingChange {
  id: string
  userId: string
  fullname: string
  dkbm: string
  dkmc: string
  /** The planting type before and after the check. */
  type: string
  type2: string
  /** URLs of the photos, joined by ",". */
  images: string
  comments: string
  createTime: string
}

type Plot = Pick<PlantingChange, 'dkbm' | 'dkmc' | 'type' | 'type2'>
type Finding = Omit<PlantingChange, 'id' | 'dkbm' | 'dkmc' | 'type'>

/** Changes in all villages. A village's sample changes are created with its plots, when these are first requested. */
export const plantingChanges: PlantingChange[] = []

/** Records a change if the planting type in the finding differs from the plot's. Call this before updating the plot. */
export function recordChange({ dkbm, dkmc, type, type2 }: Plot, finding: Finding) {
  if (!finding.type2 || finding.type2 === (type2 || type)) return
  const id = createSampleId('cropsCheckChange', plantingChanges.length)
  plantingChanges.push({ ...finding, id, dkbm, dkmc, type: type2 || type })
}
