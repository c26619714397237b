import { forUser } from '@/api/client/forUser'
import type { ApiReply } from '@/api/client/request'
import type { RecordFinder } from '@/app/featurePackage'
import { useUserStore } from '@/store/useUserStore'
import { isSameId } from '@/utils/isSameId'
import { type ListReply, readPage } from '../list/usePagedList'
import { saysGone } from './useRecord'

type Named = Parameters<RecordFinder>[0]
type Find = (id: string, named: Named) => Promise<object | null | undefined>

/** What pages tell each other beside the record: what is to be done with it, and of which kind papers are. */
const marks = ['type', 'zsType']

const pick = (named: Named, members: string[]) =>
  Object.fromEntries(members.filter((name) => name in named).map((name) => [name, named[name]]))

/** For a page that can't do without the record: it is found by its id. */
export const existing =
  (find: Find): RecordFinder =>
  async (named) => {
    const id = String((named.id as string | number | null | undefined) ?? '')
    const record = id && (await find(id, named))
    return record ? { ...record, ...pick(named, marks) } : undefined
  }

/** For a form: a new record, of `type` 1 or without an id, takes from the link only what the user sees, the `shown`. */
export const existingOrNew =
  (find: Find, shown: string[] = []): RecordFinder =>
  async (named) =>
    named.id && named.type !== 1 ? existing(find)(named) : pick(named, [...marks, ...shown])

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
