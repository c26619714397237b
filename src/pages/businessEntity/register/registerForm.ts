import { reactive } from 'vue'
import type { ApiReply } from '@/api/client/request'
import type { Route } from '@/app/featurePackage'
import { readRecord } from '@/app/pageLink'
import { navigateTo } from '@/app/pageStack'
import { editFormData, isEdit, newFormData } from '@/components/page/newOrEdit'
import { useUserStore } from '@/store/useUserStore'

/** Opens a register's form to edit a record, or to add one. */
export const formAt = (route: Route) => (record?: object) =>
  navigateTo(route, { formDatas: record ? editFormData(record) : newFormData() })

interface Calls<Row> {
  add: (record: Omit<Row, 'id'>) => Promise<ApiReply>
  put: (record: Row) => Promise<ApiReply>
}

/**
 * State of a register's form. The record is the one from the list or `blank`, for the current entity; an edited record
 * keeps all its fields.
 */
export function useRegisterForm<Row extends { id: string; jyztid: string }>(
  formDatas: string | undefined,
  blank: Omit<Row, 'id' | 'jyztid'>,
  calls: Calls<Row>,
) {
  const initialRecord = readRecord<Partial<Row> & { type: number }>(formDatas)
  const edits = isEdit(initialRecord)
  const { jyztId: jyztid } = useUserStore()
  const record = reactive({ ...blank, ...(edits && initialRecord), jyztid }) as Row

  const save = () => (edits ? calls.put(record) : calls.add(record))
  return { record, edits, save }
}
