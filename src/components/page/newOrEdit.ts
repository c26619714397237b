import type { Route } from '@/app/featurePackage'
import { navigateTo } from '@/app/pageStack'

/* `type` tells a form whether its record is new (1) or stored (2). Links and some stored records also contain it. */
type Given = { type?: unknown } | undefined

export const newFormData = (known?: object) => ({ ...known, type: 1 })
export const isNew = (given: Given) => given?.type === 1
export const editFormData = (record?: object) => ({ ...record, type: 2 })
export const isEdit = (given: Given) => given?.type === 2

/** Opens a form to edit a record, or to create one. */
export const openRecordForm = (route: Route, record?: object) =>
  navigateTo(route, { formData: record ? editFormData(record) : newFormData() })
