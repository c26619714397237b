import { askForLogin } from '@/api/client/askForLogin'
import type { EntityRecordLoader } from '@/api/client/recordTypes'
import { type ApiReply, requiresLogin } from '@/api/client/request'
import type { RecordFinder } from '@/app/featurePackage'
import { pickIdAndType, RecordRefusedError } from '@/app/linkedQuery'
import { useUserStore } from '@/store/useUserStore'
import { isSameId } from '@/utils/isSameId'
import { type ListReply, readPage } from '../list/usePagedList'
import { createEditFormData, isEdit, isNew } from './newOrEdit'
import { isGoneMessage } from './useRecord'

type FindById = (id: string) => Promise<object | null | undefined>

/** `RecordFinder` for a page that needs an existing record. `find` loads the record by its id. */
export const findExisting =
  (find: FindById): RecordFinder =>
  async ({ id, type }) => {
    const record = id && (await find(String(id as string | number)))
    if (!record) return undefined
    return isEdit({ type }) ? createEditFormData(record) : record
  }

/** `RecordFinder` for a form that can also create records. It never reads data for a new record from a link. */
export const findExistingOrNew =
  (find: FindById): RecordFinder =>
  async (linkQuery) => {
    const { id, type } = linkQuery
    const isForNewRecord = isNew(linkQuery) || (!id && !isEdit(linkQuery))
    return isForNewRecord ? pickIdAndType({ type }) : findExisting(find)(linkQuery)
  }

/** Returns the data of a response, or undefined if the record doesn't exist. Throws for any other error. */
export async function readRecordReply<Data>(
  request: Promise<Pick<ApiReply<Data>, 'code' | 'data'> & { msg?: string | null }>,
) {
  const { code, data, msg } = await request
  if (code === 200) return data
  if (isGoneMessage(msg)) return undefined
  throw createReplyError(code, msg)
}

const createReplyError = (code: number, msg?: string | null) =>
  new RecordRefusedError(msg ?? '', requiresLogin({ code }) ? askForLogin : undefined)

interface PageQuery {
  pageNum: number
  pageSize: number
}

/** Searches all pages of a list for a record, for records that have no server call of their own. */
export async function findRowById<Row extends { id: string }>(
  id: string,
  loadPage: (page: PageQuery) => Promise<ListReply<Row> & { msg?: string | null }>,
) {
  const seenIds = new Set<string>()
  for (let pageNum = 1; ; pageNum++) {
    const reply = await loadPage({ pageNum, pageSize: 50 })
    if (reply.code !== 200) throw createReplyError(reply.code, reply.msg)
    const { rows, total = 0 } = readPage(reply)
    const row = rows.find((candidate) => isSameId(candidate.id, id))
    const seenCountBefore = seenIds.size
    for (const seenRow of rows) seenIds.add(seenRow.id)
    // A page without new rows ends the list, whatever total the server reports.
    if (row || seenIds.size === seenCountBefore || seenIds.size >= total) return row
  }
}

/** Returns a function that searches a list of the current business entity's records for an id. */
export const findOwnRow =
  <Row extends { id: string }>(loadPage: EntityRecordLoader<Row>) =>
  async (id: string) => {
    const { hasLogin, jyztId: entityId } = useUserStore()
    if (!hasLogin) throw createReplyError(401)
    // Without an entity id, some lists, such as that of the buying leads, would contain the records of all entities.
    return entityId ? findRowById(id, (page) => loadPage(page, entityId, '')) : undefined
  }
