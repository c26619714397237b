import { reactive } from 'vue'
import type { ApiReply } from '@/api/client/request'
import type { Route } from '@/app/featurePackage'
import { readRecord } from '@/app/pageLink'
import { navigateTo } from '@/app/pageStack'
import { createEditFormData, createNewFormData, isEdit } from '@/components/page/newOrEdit'
import { useUserStore } from '@/store/useUserStore'

/** Returns a function that opens a page, usually a form, for the record passed to it, or else for a new record. */
export const createFormOpener = (route: Route) => (record?: object) =>
  navigateTo(route, { formDatas: record ? createEditFormData(record) : createNewFormData() })

interface Calls<Row> {
  add: (record: Omit<Row, 'id'>) => Promise<ApiReply>
  put: (record: Row) => Promise<ApiReply>
}

/**
 * State of a register's form. `record` is the edited record with all its fields, or a copy of `emptyRecord`, which gets
 * the current entity's id only when it is saved: before, the user may not have logged in yet.
 */
export function useRegisterForm<Row extends { id: string; jyztid: string }>(
  formDatas: string | undefined,
  emptyRecord: Omit<Row, 'id' | 'jyztid'>,
  calls: Calls<Row>,
) {
  const initialRecord = readRecord<Partial<Row> & { type: number }>(formDatas)
  const isUpdate = isEdit(initialRecord)
  const record = reactive({ ...emptyRecord, ...(isUpdate && initialRecord) }) as Row

  /** Sends the record with `derivedFields`. They aren't written into `record`, which the user may continue to edit. */
  function save(derivedFields?: Partial<Row>) {
    const jyztid = record.jyztid || useUserStore().jyztId
    const row = { ...record, ...derivedFields, jyztid }
    return isUpdate ? calls.put(row) : calls.add(row)
  }
  return { record, isUpdate, save }
}
