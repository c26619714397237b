import { askForLogin } from '@/api/client/askForLogin'
import type { EntityList } from '@/api/client/recordTypes'
import type { ApiReply } from '@/api/client/request'
import type { RecordFinder } from '@/app/featurePackage'
import { LoginRequiredError, pickIdAndType, RecordRefusedError } from '@/app/linkedQuery'
import { useUserStore } from '@/store/useUserStore'
import { isSameId } from '@/utils/isSameId'
import { type ListReply, readPage } from '../list/usePagedList'
import { editFormData, isEdit, isNew } from './newOrEdit'
import { isGoneMessage } from './useRecord'

type Find = (id: string) => Promise<object | null | undefined>

/** Finder for a page that needs an existing record, looked up by id. */
export const findExisting =
  (find: Find): RecordFinder =>
  async ({ id, type }) => {
    const record = id && (await find(String(id as string | number)))
    if (!record) return undefined
    return isEdit({ type }) ? editFormData(record) : record
  }

/** Finder for a form that can also create records. Links hold no data for new ones. */
export const findExistingOrNew =
  (find: Find): RecordFinder =>
  async (linkQuery) => {
    const { id, type } = linkQuery
    const makesNew = isNew(linkQuery) || (!id && !isEdit(linkQuery))
    return makesNew ? pickIdAndType({ type }) : findExisting(find)(linkQuery)
  }

/** Returns the data of a response; undefined if the server says that there is no such record. */
export async function readRecordReply<Data>(
  answer: Promise<Pick<ApiReply<Data>, 'code' | 'data'> & { msg?: string | null }>,
) {
  const { code, data, msg } = await answer
  if (code === 200) return data
  if (isGoneMessage(msg)) return undefined
  throw createReplyError(code, msg)
}

const createReplyError = (code: number, msg?: string | null) =>
  code === 401 ? new LoginRequiredError(askForLogin) : new RecordRefusedError(msg ?? '')

interface PageOfList {
  pageNum: number
  pageSize: number
}

/** Looks for a record through all pages of its list. */
export async function findRowById<Row extends { id: string }>(
  id: string,
  list: (page: PageOfList) => Promise<ListReply<Row> & { msg?: string | null }>,
) {
  const seenIds = new Set<string>()
  for (let pageNum = 1; ; pageNum++) {
    const reply = await list({ pageNum, pageSize: 50 })
    if (reply.code !== 200) throw createReplyError(reply.code, reply.msg)
    const { rows, total = 0 } = readPage(reply)
    const row = rows.find((one) => isSameId(one.id, id))
    const before = seenIds.size
    for (const one of rows) seenIds.add(one.id)
    // A page without new rows ends the list, whatever total the server reports.
    if (row || seenIds.size === before || seenIds.size >= total) return row
  }
}

/** Finds a record in a list of the current business entity's own records. */
export const findOwnRow =
  <Row extends { id: string }>(list: EntityList<Row>) =>
  async (id: string) => {
    const { hasLogin, jyztId: entity } = useUserStore()
    if (!hasLogin) throw createReplyError(401)
    // Without an entity id, the server would return the records of all entities.
    return entity ? findRowById(id, (page) => list(page, entity, '')) : undefined
  }
