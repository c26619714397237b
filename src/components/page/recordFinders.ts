import { forUser } from '@/api/client/forUser'
import type { ApiReply } from '@/api/client/request'
import type { RecordFinder } from '@/app/featurePackage'
import { useUserStore } from '@/store/useUserStore'
import { isSameId } from '@/utils/isSameId'
import { type ListReply, readPage } from '../list/usePagedList'
import { saysGone } from './useRecord'

type Named = Parameters<RecordFinder>[0]
type Find = (id: string, named: Named) => Promise<object | null | undefined>

/** How pages mark what they hand over. */
const [add, edit] = [1, 2]

/** For a page that can't do without the record: it is found by its id. */
export const existing =
  (find: Find): RecordFinder =>
  async (named) => {
    const id = String((named.id as string | number | null | undefined) ?? '')
    const record = id && (await find(id, named))
    return record ? { ...record, ...(named.type === edit && { type: edit }) } : undefined
  }

/** For a form that also makes new records: those take from the link only what the user sees, the `shown`. */
export const existingOrNew =
  (find: Find, shown: string[] = []): RecordFinder =>
  async (named) => {
    const { id, type } = named
    if (type === edit || (id && type !== add)) return existing(find)(named)
    const taken = Object.entries(named).filter(([name]) => shown.includes(name))
    return { ...Object.fromEntries(taken), ...(type === add && { type }) }
  }

/** What the server answered; nothing where it says that there is no such record. */
export async function found<Data>(
  answer: Promise<Pick<ApiReply<Data>, 'code' | 'data'> & { msg?: string | null }>,
) {
  const { code, data, msg } = await answer
  if (code === 200) return data
  if (saysGone(msg)) return undefined
  throw new Error(`No record: ${code}`)
}

interface PageOfList {
  pageNum: number
  pageSize: number
}

/** Looks for a record through all pages of its list. */
export async function rowWithId<Row extends { id: string }>(
  id: string,
  list: (page: PageOfList) => Promise<ListReply<Row>>,
) {
  const seen = new Set<string>()
  for (let pageNum = 1; ; pageNum++) {
    const reply = await list({ pageNum, pageSize: 50 })
    if (reply.code !== 200) throw new Error(`No list: ${reply.code}`)
    const { rows, total = 0 } = readPage(reply)
    const row = rows.find((one) => isSameId(one.id, id))
    const before = seen.size
    for (const one of rows) seen.add(one.id)
    // A page that brings nothing new ends the list, whatever the server counts.
    if (row || seen.size === before || seen.size >= total) return row
  }
}

/** Looks for it in a list of what the current business entity keeps. */
export const ownRow =
  <Row extends { id: string }>(
    list: (page: PageOfList, entity: string, named: Named) => Promise<ListReply<Row>>,
  ) =>
  (id: string, named: Named) => {
    const { jyztId: entity } = useUserStore()
    // Without one, the server would answer with everybody's.
    const nothing = async () => ({ code: 200, data: [] })
    return rowWithId<Row>(id, (page) =>
      entity ? list(page, entity, named) : forUser<ListReply<Row>>(nothing),
    )
  }
