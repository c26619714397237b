import dayjs from 'dayjs'
import type { FastifyRequest } from 'fastify'
import type { Person } from './people'
import { askedBy, loggedIn, type Platform, textsOf } from './platform'
import { newId, ok, Refusal } from './reply'

type Field<Row> = Extract<keyof Row, string>
type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'
/** "/portal/api/...", with the method in front where it is not the usual one. */
type Path = `/${string}` | `${Method} /${string}`
type Given = Record<string, string | undefined>
type OneOrMore<Item> = Item | Item[]
/** `owner`: everyone sees his own rows. */
type Viewers = 'everyone' | 'members' | 'owner'

interface List<Row> {
  path: Path
  seenBy?: Viewers
  /** Filters named like the field that they compare. An empty one filters nothing. */
  equals?: Field<Row>[]
  contains?: Field<Row>[]
  /** Other filters, by the name under which the request gives them. */
  where?: Record<string, (row: Row, value: string, given: Given) => boolean>
  /** Rows that this list may show at all. */
  only?: (row: Row, asker?: Person) => boolean
  sort?: (a: Row, b: Row, given: Given) => number
  /** Where rows and total stand. */
  reply?: keyof typeof replies
}

interface Detail<Row> {
  path: Path
  seenBy?: Viewers
  /** The name under which the request gives the id, where that is not `id`. */
  key?: string
  /** The record as this call gives it, where that differs from a list's row. */
  show?: (row: Row, person?: Person) => unknown
}

export interface Resource<Row> {
  /** Newest first. Calls of your own may change them too. */
  rows: Row[]
  /** The field that names the owner: a person, or one of the person's business entities. */
  owner?: { user: Field<Row> } | { entity: Field<Row> }
  /** Who else may change a row. Without this and `owner`, nobody may. */
  editor?: (person: Person, row: Row) => boolean
  /** The field that takes the time of adding. */
  time?: Field<Row>
  /** What else the server alone gives a new row. Nobody changes it from outside. */
  given?: (person: Person) => Partial<Row>
  /** What is kept of what is sent, where that differs: a list that becomes JSON text, say. */
  take?: (sent: Partial<Row>) => Partial<Row>
  /** A row as it leaves the server, where that differs. */
  show?: (row: Row, person?: Person) => unknown

  list?: OneOrMore<List<Row>>
  detail?: OneOrMore<Path | Detail<Row>>
  add?: Path
  update?: Path
  /** One id in the path or the query, or a list of ids as the body. */
  remove?: Path
}

const replies = {
  rows: (rows: unknown[], total: number, pages: number) => ({ rows, total, pages }),
  records: (records: unknown[], total: number, pages: number) => ({ records, total, pages }),
  /** `records` is the total. */
  recordCount: (rows: unknown[], records: number) => ({ rows, records }),
  bare: (rows: unknown[]) => rows,
}

/**
 * Serves the calls of one kind of record, for example the machines of a business entity:
 *
 *   resource<Machine>(platform, {
 *     rows: machines,
 *     owner: { entity: 'jyztId' },
 *     time: 'createTime',
 *     list: { path: '/portal/api/mh/machine/list', seenBy: 'owner', contains: ['name'] },
 *     detail: '/portal/api/mh/machine/:id',
 *     add: '/portal/api/mh/machine',
 *     update: '/portal/api/mh/machine',
 *     remove: '/portal/api/mh/machine/:id',
 *   })
 */
export function resource<Row extends { id: string }>(platform: Platform, table: Resource<Row>) {
  const { rows, owner, time, given, show = (row: Row) => row } = table
  const taken = (sent: unknown) => table.take?.(sent as Partial<Row>) ?? (sent as Partial<Row>)
  const ownerField = owner && ('user' in owner ? owner.user : owner.entity)

  const owns = (person: Person | undefined, row: Row) =>
    ownerField !== undefined && identities(person).includes(row[ownerField] as string)

  const visible = (asker: Person | undefined, access: Viewers = 'everyone') =>
    access === 'owner' ? rows.filter((row) => owns(asker, row)) : rows

  function changeable(person: Person, id: string) {
    const row = rows.find((row) => row.id === id)
    if (!row) throw new Refusal('记录不存在或已被删除')
    if (!owns(person, row) && !table.editor?.(person, row))
      throw new Refusal('您没有权限修改该记录')
    return row
  }

  function newRow(person: Person, sent: Partial<Row>) {
    const row = { ...sent, ...given?.(person), id: newId() } as Row
    const set = (field: Field<Row>, value: string) => Object.assign(row, { [field]: value })
    if (time) set(time, dayjs().format('YYYY-MM-DD HH:mm:ss'))
    if (owner && 'user' in owner) set(owner.user, person.userId)
    if (owner && 'entity' in owner) {
      const entity = person.entities.find(({ id }) => id === sent[owner.entity])
      const current = entity ?? person.entities[0]
      if (!current) throw new Refusal('请先完成经营主体认证')
      set(owner.entity, current.id)
    }
    return row
  }

  function serve(path: Path, usual: Method, answer: (request: FastifyRequest) => unknown) {
    const [url = '', method = usual] = path.split(' ').reverse()
    platform.route({ method, url, handler: async (request) => ok(answer(request)) })
  }

  for (const list of several(table.list)) {
    serve(list.path, 'GET', (request) => {
      const asker = whoMaySee(request, list.seenBy)
      const wanted = textsOf(request)
      const found = visible(asker, list.seenBy).filter((row) => matches(list, row, wanted, asker))
      if (list.sort) found.sort((a, b) => list.sort?.(a, b, wanted) ?? 0)
      const { page, pages } = pageOf(found, wanted)
      const shown = page.map((row) => show(row, asker))
      return replies[list.reply ?? 'rows'](shown, found.length, pages)
    })
  }
  for (const detail of several(table.detail)) {
    const { path, key, seenBy, ...own }: Detail<Row> =
      typeof detail === 'string' ? { path: detail } : detail
    serve(path, 'GET', (request) => {
      const asker = whoMaySee(request, seenBy)
      const row = visible(asker, seenBy).find(({ id }) => id === idsOf(request, key)[0])
      if (!row) throw new Refusal('记录不存在或已被删除')
      return (own.show ?? show)(row, asker)
    })
  }
  if (table.add) {
    serve(table.add, 'POST', (request) => {
      const person = loggedIn(request)
      const row = newRow(person, taken(request.body))
      rows.unshift(row)
      return show(row, person)
    })
  }
  if (table.update) {
    serve(table.update, 'PUT', (request) => {
      const person = loggedIn(request)
      const row = changeable(person, idsOf(request)[0] ?? '')
      const fixed = ['id', ownerField, time, ...Object.keys(given?.(person) ?? {})]
      for (const [field, value] of Object.entries<unknown>(taken(request.body)))
        if (!fixed.includes(field)) Object.assign(row, { [field]: value })
      return show(row, person)
    })
  }
  if (table.remove) {
    serve(table.remove, 'DELETE', (request) => {
      const person = loggedIn(request)
      const removed = idsOf(request).map((id) => changeable(person, id))
      if (!removed.length) throw new Refusal('请选择要删除的记录')
      for (const row of removed) rows.splice(rows.indexOf(row), 1)
      return null
    })
  }
}

const several = <Item>(items: OneOrMore<Item> | undefined) =>
  items === undefined ? [] : ([items].flat() as Item[])

const identities = (person?: Person) =>
  person ? [person.userId, ...person.entities.map(({ id }) => id)] : []

const whoMaySee = (request: FastifyRequest, access: Viewers = 'everyone') =>
  access === 'everyone' ? askedBy(request) : loggedIn(request)

function idsOf(request: FastifyRequest, key = 'id'): string[] {
  const inPath = (request.params as Given)[key]
  if (inPath) return [inPath]
  if (Array.isArray(request.body)) return request.body.map(String)
  const id = textsOf(request)[key]
  return id ? [id] : []
}

function matches<Row>(list: List<Row>, row: Row, given: Given, asker?: Person) {
  const { equals = [], contains = [], where = {}, only = () => true } = list
  const text = (field: Field<Row>) => String(row[field] ?? '')
  return (
    only(row, asker) &&
    equals.every((field) => !given[field] || text(field) === given[field]) &&
    contains.every((field) => !given[field] || text(field).includes(given[field])) &&
    Object.entries(where).every(([name, fits]) => !given[name] || fits(row, given[name], given))
  )
}

/** Without a page number the whole list is one page. */
function pageOf<Row>(rows: Row[], { pageNum, page, pageSize }: Given) {
  const number = Math.max(1, Number(pageNum ?? page) || 1)
  const size = Number(pageSize) || ((pageNum ?? page) ? 10 : rows.length) || 1
  return {
    page: rows.slice((number - 1) * size, number * size),
    pages: Math.ceil(rows.length / size),
  }
}
