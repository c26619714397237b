import type { Snapshot, SnapshotDraft } from '@/api/village/snapshotCalls'
import { groupOf } from '@/components/market/snapshots/snapshotGroups'

const visitFields = ['experienceFeelings', 'feelingPictures'] as const
const saleFields = ['sellMethod', 'productCount', 'productPrice', 'productUnit'] as const
const marketFields = ['marketStartTime', 'marketEndTime'] as const
const extraFields = [
  ...visitFields,
  ...saleFields,
  ...marketFields,
  'ruralExperienceType',
  'riverLength',
  'forestLength',
] as const
type ExtraField = (typeof extraFields)[number]

const fieldsByGroup: Partial<Record<string, readonly ExtraField[]>> = {
  乡村游: visitFields,
  乡村购: [],
  乡村管理: [],
  乡村食宿: ['productPrice'],
  宗教场所: visitFields,
}
const fieldsByKind: Partial<Record<string, readonly ExtraField[]>> = {
  乡村体验: [...visitFields, 'ruralExperienceType'],
  主要农产品: saleFields,
  地方特产: saleFields,
  集市作坊: marketFields,
  // The form has no field for `riverLength`, but saving an edited snapshot must not clear it.
  水库湖河: ['riverLength'],
  森林草原: ['forestLength', 'riverLength'],
}

type Kind = Pick<SnapshotDraft, 'clapType' | 'clapLowLevel'>

/** Returns the fields that this kind of snapshot has in addition to the common ones; all of them for unknown groups. */
export const extraFieldsOf = ({ clapType, clapLowLevel }: Kind) =>
  fieldsByKind[clapLowLevel] ?? fieldsByGroup[clapType] ?? extraFields

export const priceOnRequest = '面议'

export type SnapshotForm = ReturnType<typeof createForm>

/** Returns the values of an empty form. They don't include the files, which `useUploads` manages. */
export const createForm = () => ({
  name: '',
  clapType: '',
  clapLowLevel: '',
  shortRecommend: '',
  address: '',
  location: '',
  jd: '' as number | string,
  wd: '' as number | string,
  geojson: '',
  rangeArray: undefined as SnapshotDraft['rangeArray'],
  dictCode: '' as number | string,
  dictName: '',
  linkman: '',
  contact: '',
  experienceFeelings: '',
  ruralExperienceType: '',
  sellMethod: '',
  productCount: '',
  productPrice: '',
  productUnit: '',
  marketStartTime: '',
  marketEndTime: '',
  riverLength: '',
  forestLength: '',
})

/**
 * Sets another kind and its group. Clears the price "面议" if the new group requires a number, so that the user must
 * enter one.
 */
export function changeKind(form: SnapshotForm, kind: string) {
  form.clapType = groupOf(kind) ?? form.clapType
  form.clapLowLevel = kind
  if (form.clapType === '乡村食宿' && form.productPrice === priceOnRequest) form.productPrice = ''
}

export function fillForm(form: SnapshotForm, snapshot: Snapshot) {
  for (const field of Object.keys(form) as (keyof SnapshotForm)[])
    Object.assign(form, { [field]: snapshot[field] ?? form[field] })
}

/** Returns the snapshot for a save: the fields that don't apply to its kind are empty. */
export function clearUnusedFields(record: SnapshotDraft): SnapshotDraft {
  const usedFields = extraFieldsOf(record)
  const emptyValues = extraFields
    .filter((field) => !usedFields.includes(field))
    .map((field) => [field, field === 'feelingPictures' ? [] : ''])
  return { ...record, ...Object.fromEntries(emptyValues) } as SnapshotDraft
}
