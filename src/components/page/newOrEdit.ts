import type { Route } from '@/app/featurePackage'
import { navigateTo } from '@/app/pageStack'

/** Form data passed to a form page, also by links. `type` is 1 for a new record and 2 for a stored one. */
type TypedFormData = { type?: unknown } | undefined

export const createNewFormData = (initialValues?: object) => ({ ...initialValues, type: 1 })
export const isNew = (formData: TypedFormData) => formData?.type === 1
export const createEditFormData = (record?: object) => ({ ...record, type: 2 })
export const isEdit = (formData: TypedFormData) => formData?.type === 2

/** Opens a form to edit a record, or to create one. */
export const openRecordForm = (route: Route, record?: object) =>
  navigateTo(route, { formData: record ? createEditFormData(record) : createNewFormData() })
