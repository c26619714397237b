import { reactive } from 'vue'
import type { ApiReply } from '@/api/client/request'
import type { Route } from '@/app/featurePackage'
import { readRecord } from '@/app/pageLink'
import { navigateTo } from '@/app/pageStack'
import { forEdit, forNew, isEdit } from '@/components/page/newOrEdit'
import { useUserStore } from '@/store/useUserStore'

/** Opens a register's form: with one of its records, or for a new one. */
export const formAt = (route: Route) => (record?: object) =>
  navigateTo(route, { formDatas: record ? forEdit(record) : forNew() })

interface Calls<Row> {
  add: (record: Omit<Row, 'id'>) => Promise<ApiReply>
  put: (record: Row) => Promise<ApiReply>
}

/**
 * The record of a register's form: what the list handed over, or `blank`. It belongs to the current
 * entity, and an edited one keeps every field that came with it.
 */
export function useRegisterForm<Row extends { id: string; jyztid: string }>(
  formDatas: string | undefined,
  blank: Omit<Row, 'id' | 'jyztid'>,
  calls: Calls<Row>,
) {
  const given = readRecord<Partial<Row> & { type: number }>(formDatas)
  const edits = isEdit(given)
  const { jyztId: jyztid } = useUserStore()
  const record = reactive({ ...blank, ...(edits && given), jyztid }) as Row

  const save = () => (edits ? calls.put(record) : calls.add(record))
  return { record, edits, save }
}
