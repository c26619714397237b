import type { FastifyRequest } from 'fastify'
import { createReviewer, type Review } from './createReviewer'
import { createRowConverter } from './createRowConverter'
import { answerList, type Listing, type RequestParams } from './listing'
import { formatTime } from './now'
import { onAccountCancelled, type Person } from './people'
import { findUser, type Platform, readParams, requireUser } from './platform'
import { newId, ok, RequestError } from './reply'

type Field<Row> = Extract<keyof Row, string>
type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'
/** "/portal/api/...", with the method in front if it isn't the default one. */
type Path = `/${string}` | `${Method} /${string}`
type OneOrMore<Item> = Item | Item[]
/** `owner`: users see only their own rows. */
type Viewers = 'everyone' | 'members' | 'owner'

interface List<Row> extends Listing<Row> {
  /** May contain a filter as a path parameter: "/portal/api/product/of/:jyztId". */
  path: Path
  visibleTo?: Viewers
  /** Converts a row for this list, instead of the resource's `show`. */
  show?: (row: Row, person?: Person) => unknown
}

interface Detail<Row> {
  path: Path
  visibleTo?: Viewers
  /** Name of the id in the query or the body, if it isn't `id`. */
  idParam?: string
  /** Converts the record for this request, instead of the resource's `show`. */
  show?: (row: Row, person?: Person) => unknown
}

export interface Resource<Row> {
  /** Newest first. Custom routes may modify them, too. */
  rows: Row[]
  /** Field with the id of the owner: a person, or one of the person's business entities. */
  owner?: { user: Field<Row> } | { entity: Field<Row> }
  /** Whether a non-owner may edit a row. If the rows have no `owner`, this also decides who may add one. */
  canEdit?: (person: Person, row: Row) => boolean
  /** Whether a non-owner may open a single row. By default, everyone may. */
  canRead?: (person: Person | undefined, row: Row) => boolean
  /** Field for the creation time. */
  createdAtField?: Field<Row>
  /** Returns other fields that only the server sets in a new row. Requests can't change them. */
  serverFields?: (person: Person) => Partial<Row>
  /** Converts the sent data before it is stored. May throw a `Refusal`. */
  convertInput?: (sent: Partial<Row>, person: Person) => Partial<Row>
  /** Simulates a reviewer who accepts or rejects each new or changed row a little later. */
  review?: Review<Row>
  /** Side effects, such as a changed count or a message to a user. */
  onAdded?: (row: Row, person: Person) => void
  onRemoved?: (row: Row) => void
  /** Converts a row for the reply, with data from other resources. */
  show?: (row: Row, person?: Person) => unknown

  list?: OneOrMore<Path | List<Row>>
  detail?: OneOrMore<Path | Detail<Row>>
  add?: OneOrMore<Path>
  update?: OneOrMore<Path>
  /** One id in the path or the query, or a list of ids as the body. */
  remove?: OneOrMore<Path>
}

/**
 * Adds the routes for one kind of record, for example the machines of a business entity:
 *
 *   const machines = addResourceRoutes<Machine>(platform, {
 *     rows: sampleMachines,
 *     owner: { entity: 'jyztId' },
 *     createdAtField: 'createTime',
 *     convertInput: stringifyObjects,
 *     review: {
 *       waiting: { shzt: '0' },
 *       passed: { shzt: '1' },
 *       refused: { shzt: '2' },
 *       reasonField: 'shyj',
 *     },
 *     show: (row) => ({ ...row, plotName: plots.find(({ id }) => id === row.plotId)?.name }),
 *     list: [
 *       { path: '/portal/api/mh/machine/list', visibleTo: 'owner', textFilters: ['name'] },
 *       { path: 'POST /portal/api/machineMarket', isListed: isPassed, replyFormat: 'records' },
 *     ],
 *     detail: '/portal/api/mh/machine/:id',
 *     add: '/portal/api/mh/machine/create',
 *     update: '/portal/api/mh/machine',
 *     remove: '/portal/api/mh/machine/:id',
 *   })
 *
 * A route with a rule of its own gets its record from `requireEditable`, which throws if the user may not change it:
 *
 *   platform.put('/portal/api/mh/machine/sell', (request) => {
 *     machines.requireEditable(request).sold = 1
 *     return ok()
 *   })
 */
export function addResourceRoutes<Row extends { id: string }>(
  platform: Platform,
  table: Resource<Row>,
) {
  const { rows, owner, canEdit, canRead, createdAtField, serverFields } = table
  const ownerField = owner && ('user' in owner ? owner.user : owner.entity)
  const review = table.review && createReviewer(table.review)
  const show = table.show ?? ((row: Row) => row)

  const isOwner = (person: Person | undefined, row: Row) =>
    ownerField !== undefined && ownerIds(person).includes(row[ownerField] as string)

  const visibleRows = (asker: Person | undefined, access: Viewers = 'everyone') =>
    access === 'owner' ? rows.filter((row) => isOwner(asker, row)) : rows

  function findEditableRow(person: Person, id = '') {
    const row = rows.find((row) => row.id === id)
    if (!row) throw new RequestError('记录不存在或已被删除')
    if (!isOwner(person, row) && !canEdit?.(person, row))
      throw new RequestError('您没有权限修改该记录')
    return row
  }

  const rowConverter = createRowConverter(rows)

  function readSentRow(request: FastifyRequest, person: Person) {
    const sent = (request.body ?? {}) as Partial<Row>
    return table.convertInput?.(sent, person) ?? sent
  }

  function createRow(person: Person, sent: Partial<Row>) {
    const row = {
      ...rowConverter.convertNewRow(sent),
      ...serverFields?.(person),
      id: newId(),
    } as Row
    const setField = (field: Field<Row>, value: string) => Object.assign(row, { [field]: value })
    if (createdAtField) setField(createdAtField, formatTime())
    if (owner && 'user' in owner) setField(owner.user, person.userId)
    if (owner && 'entity' in owner) {
      const entity = person.entities.find(({ id }) => id === sent[owner.entity])
      const ownerEntity = entity ?? person.entities[0]
      if (!ownerEntity) throw new RequestError('请先完成经营主体认证')
      setField(owner.entity, ownerEntity.id)
    }
    if (!owner && canEdit && !canEdit(person, row)) throw new RequestError('您没有权限添加记录')
    return row
  }

  function remove(row: Row) {
    rows.splice(rows.indexOf(row), 1)
    table.onRemoved?.(row)
  }
  onAccountCancelled((person) => rows.filter((row) => isOwner(person, row)).forEach(remove))

  function addRoutes(
    paths: OneOrMore<Path> | undefined,
    usual: Method,
    answer: (request: FastifyRequest) => unknown,
  ) {
    for (const path of toArray(paths)) {
      const [url = '', method = usual] = path.split(' ').reverse()
      platform.route({ method, url, handler: async (request) => ok(answer(request)) })
    }
  }

  for (const call of toArray(table.list)) {
    const list: List<Row> = typeof call === 'string' ? { path: call } : call
    addRoutes(list.path, 'GET', (request) => {
      const asker = requireViewer(request, list.visibleTo)
      const requestParams = { ...readParams(request), ...(request.params as RequestParams) }
      return answerList(
        visibleRows(asker, list.visibleTo),
        list,
        requestParams,
        asker,
        list.show ?? show,
      )
    })
  }
  for (const call of toArray(table.detail)) {
    const detail: Detail<Row> = typeof call === 'string' ? { path: call } : call
    addRoutes(detail.path, 'GET', (request) => {
      const asker = requireViewer(request, detail.visibleTo)
      const [wantedId] = readIds(request, detail.idParam)
      const row = visibleRows(asker, detail.visibleTo).find(({ id }) => id === wantedId)
      if (!row) throw new RequestError('记录不存在或已被删除')
      if (canRead && !isOwner(asker, row) && !canRead(asker, row))
        throw new RequestError('您没有权限查看该记录')
      return (detail.show ?? show)(row, asker)
    })
  }
  addRoutes(table.add, 'POST', (request) => {
    const person = requireUser(request)
    const row = createRow(person, readSentRow(request, person))
    rows.unshift(row)
    review?.(row)
    table.onAdded?.(row, person)
    return show(row, person)
  })
  addRoutes(table.update, 'PUT', (request) => {
    const person = requireUser(request)
    const row = findEditableRow(person, readIds(request)[0])
    const readonlyFields = [
      'id',
      ownerField,
      createdAtField,
      ...Object.keys(serverFields?.(person) ?? {}),
    ]
    for (const [field, value] of Object.entries<unknown>(
      rowConverter.convertChanges(readSentRow(request, person)),
    ))
      if (!readonlyFields.includes(field)) Object.assign(row, { [field]: value })
    review?.(row)
    return show(row, person)
  })
  addRoutes(table.remove, 'DELETE', (request) => {
    const person = requireUser(request)
    const removedRows = readIds(request).map((id) => findEditableRow(person, id))
    if (!removedRows.length) throw new RequestError('请选择要删除的记录')
    removedRows.forEach(remove)
    return null
  })

  return {
    /** Returns the record that a request names. Throws if the user may not change it. */
    requireEditable: (request: FastifyRequest, key?: string) =>
      findEditableRow(requireUser(request), readIds(request, key)[0]),
  }
}

/** For `convertInput`: stores arrays and objects as JSON text, which lists and details return as is. */
export const stringifyObjects = <Row extends object>(sent: Row): Row =>
  Object.fromEntries(
    Object.entries(sent).map(([field, value]: [string, unknown]) => [
      field,
      typeof value === 'object' && value ? JSON.stringify(value) : value,
    ]),
  ) as Row

const toArray = <Item>(items: OneOrMore<Item> | undefined) =>
  items === undefined ? [] : ([items].flat() as Item[])

const ownerIds = (person?: Person) =>
  person ? [person.userId, ...person.entities.map(({ id }) => id)] : []

const requireViewer = (request: FastifyRequest, access: Viewers = 'everyone') =>
  access === 'everyone' ? findUser(request) : requireUser(request)

/** Returns the ids in a request. A parameter in the path comes first, whatever its name. */
function readIds(request: FastifyRequest, key = 'id'): string[] {
  const params = request.params as RequestParams
  const pathIds = params[key] ?? Object.values(params)[0]
  if (pathIds) return pathIds.split(',')
  if (Array.isArray(request.body)) return request.body.map(String)
  return readParams(request)[key]?.split(',') ?? []
}
