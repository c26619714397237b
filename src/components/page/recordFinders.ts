import { askForLogin } from '@/api/client/askForLogin'
import type { EntityList } from '@/api/client/recordTypes'
import type { ApiReply } from '@/api/client/request'
import type { RecordFinder } from '@/app/featurePackage'
import { LoginMissing, nameIn, RecordRefused } from '@/app/linkedQuery'
import { useUserStore } from '@/store/useUserStore'
import { isSameId } from '@/utils/isSameId'
import { type ListReply, readPage } from '../list/usePagedList'
import { forEdit, isEdit, isNew } from './newOrEdit'
import { saysGone } from './useRecord'

type Find = (id: string) => Promise<object | null | undefined>

/** For a page that can't do without the record: it is found by its id. */
export const existing =
  (find: Find): RecordFinder =>
  async ({ id, type }) => {
    const record = id && (await find(String(id as string | number)))
    if (!record) return undefined
    return isEdit({ type }) ? forEdit(record) : record
  }

/** For a form that can also create a record. A link contains no data for a new one. */
export const existingOrNew =
  (find: Find): RecordFinder =>
  async (named) => {
    const { id, type } = named
    const makesNew = isNew(named) || (!id && !isEdit(named))
    return makesNew ? nameIn({ type }) : existing(find)(named)
  }

/** Returns the data of a response; undefined if the server says that there is no such record. */
export async function found<Data>(
  answer: Promise<Pick<ApiReply<Data>, 'code' | 'data'> & { msg?: string | null }>,
) {
  const { code, data, msg } = await answer
  if (code === 200) return data
  if (saysGone(msg)) return undefined
  throw failure(code, msg)
}

const failure = (code: number, msg?: string | null) =>
  code === 401 ? new LoginMissing(askForLogin) : new RecordRefused(msg ?? '')

interface PageOfList {
  pageNum: number
  pageSize: number
}

/** Looks for a record through all pages of its list. */
export async function rowWithId<Row extends { id: string }>(
  id: string,
  list: (page: PageOfList) => Promise<ListReply<Row> & { msg?: string | null }>,
) {
  const seen = new Set<string>()
  for (let pageNum = 1; ; pageNum++) {
    const reply = await list({ pageNum, pageSize: 50 })
    if (reply.code !== 200) throw failure(reply.code, reply.msg)
    const { rows, total = 0 } = readPage(reply)
    const row = rows.find((one) => isSameId(one.id, id))
    const before = seen.size
    for (const one of rows) seen.add(one.id)
    // A page without new rows ends the list, whatever total the server reports.
    if (row || seen.size === before || seen.size >= total) return row
  }
}

/** Finds a record in a list of the current business entity's own records. */
export const ownRow =
  <Row extends { id: string }>(list: EntityList<Row>) =>
  async (id: string) => {
    const { hasLogin, jyztId: entity } = useUserStore()
    if (!hasLogin) throw failure(401)
    // Without an entity id, the server would return the records of all entities.
    return entity ? rowWithId(id, (page) => list(page, entity, '')) : undefined
  }
