import type { FastifyRequest } from 'fastify'
import { createReviewer, type Review } from './createReviewer'
import { createRowConverter } from './createRowConverter'
import { createListData, type Listing, type RequestParams } from './listing'
import { formatTime } from './now'
import { onAccountCancelled, type Person } from './people'
import { findUser, type Platform, readParams, requireUser } from './platform'
import { createId, ok, RequestError } from './reply'

type Field<Row> = Extract<keyof Row, string>
type Method = 'GET' | 'POST' | 'PUT' | 'DELETE'
/** Such as "/portal/api/machine", or "POST /portal/api/machine" if the method isn't the default one. */
type Path = `/${string}` | `${Method} /${string}`
type OneOrMore<Item> = Item | Item[]
/** `members`: all logged-in users. `owner`: users see only their own rows. */
type Viewers = 'everyone' | 'members' | 'owner'

interface ListRoute<Row> extends Listing<Row> {
  /** May contain the value of a filter as a path parameter: "/portal/api/product/of/:jyztId". */
  path: Path
  visibleTo?: Viewers
  /** Replaces the resource's `convertOutput` for this list. */
  convertOutput?: (row: Row, person?: Person) => unknown
}

interface DetailRoute<Row> {
  path: Path
  visibleTo?: Viewers
  /** Name of the id in the query or the body, if it isn't `id`. */
  idParam?: string
  /** Replaces the resource's `convertOutput` for this route. */
  convertOutput?: (row: Row, person?: Person) => unknown
}

export interface Resource<Row> {
  /** New rows are added at the start. Custom routes may modify the list, too. */
  rows: Row[]
  /** Field with the id of the owner: a person, or one of the person's business entities. */
  owner?: { user: Field<Row> } | { entity: Field<Row> }
  /** Whether a non-owner may edit a row. This also decides who may add one for somebody else. */
  canEdit?: (person: Person, row: Row) => boolean
  /** Whether a non-owner may open a single row. By default, only the route's `visibleTo` decides. */
  canRead?: (person: Person | undefined, row: Row) => boolean
  /** Field for the creation time. */
  createdAtField?: Field<Row>
  /** Returns fields of a new row that the server sets. Values for them in `add` and `update` requests are ignored. */
  serverFields?: (person: Person) => Partial<Row>
  /**
   * Converts or validates a record before it is stored. May throw a `RequestError`. For an update, the input is the
   * stored record with the changes from the request: an update may leave out what it doesn't change.
   */
  convertInput?: (input: Partial<Row>, person: Person) => Partial<Row>
  /** Simulates a reviewer who accepts or rejects each new or changed row a little later. */
  review?: Review<Row>
  onAdded?: (row: Row, person: Person) => void
  onUpdated?: (row: Row, previousRow: Row) => void
  onRemoved?: (row: Row) => void
  /** Converts a row for the reply, for example to add data from other resources. */
  convertOutput?: (row: Row, person?: Person) => unknown

  list?: OneOrMore<Path | ListRoute<Row>>
  detail?: OneOrMore<Path | DetailRoute<Row>>
  add?: OneOrMore<Path>
  update?: OneOrMore<Path>
  /** Deletes one or more records. The request contains their ids joined by ",", or has an array of ids as its body. */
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
 *       pending: { shzt: '0' },
 *       approved: { shzt: '1' },
 *       rejected: { shzt: '2' },
 *       reasonField: 'shyj',
 *     },
 *     convertOutput: (row) => ({ ...row, plotName: plots.find(({ id }) => id === row.plotId)?.name }),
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
 * Custom routes can get their record from `requireEditable`, which throws if the user may not change it:
 *
 *   platform.put('/portal/api/mh/machine/sell', (request) => {
 *     machines.requireEditable(request).sold = 1
 *     return ok()
 *   })
 */
export function addResourceRoutes<Row extends { id: string }>(
  platform: Platform,
  resource: Resource<Row>,
) {
  const { rows, owner, canEdit, canRead, createdAtField, serverFields } = resource
  const ownerField = owner && ('user' in owner ? owner.user : owner.entity)
  const review = resource.review && createReviewer(resource.review)
  const convertOutput = resource.convertOutput ?? ((row: Row) => row)

  const isOwner = (person: Person | undefined, row: Row) =>
    ownerField !== undefined && getOwnerIds(person).includes(row[ownerField] as string)

  const getVisibleRows = (person: Person | undefined, viewers: Viewers = 'everyone') =>
    viewers === 'owner' ? rows.filter((row) => isOwner(person, row)) : rows

  /** Whether a list's request names another owner than the row's. Requests needn't name one. */
  const isOtherOwner = (row: Row, { [ownerField ?? '']: ownerId }: RequestParams) =>
    ownerId !== undefined && ownerId !== row[ownerField!]

  function requireEditRight(person: Person, row: Row) {
    if (!isOwner(person, row) && !canEdit?.(person, row))
      throw new RequestError('您没有权限修改该记录')
  }

  function findEditableRow(person: Person, id = '') {
    const row = rows.find((row) => row.id === id)
    if (!row) throw new RequestError('记录不存在或已被删除')
    requireEditRight(person, row)
    return row
  }

  const rowConverter = createRowConverter(rows)

  function readInput(request: FastifyRequest, person: Person, storedRow?: Row) {
    const input: Partial<Row> = { ...storedRow, ...(request.body as Partial<Row>) }
    return resource.convertInput?.(input, person) ?? input
  }

  function createRow(person: Person, input: Partial<Row>) {
    const row = {
      ...rowConverter.convertNewRow(input),
      ...serverFields?.(person),
      id: createId(),
      ...(createdAtField && { [createdAtField]: formatTime() }),
      ...(owner && 'user' in owner && { [owner.user]: input[owner.user] ?? person.userId }),
    } as Row
    if (ownerField || canEdit) requireEditRight(person, row)
    return row
  }

  function remove(row: Row) {
    rows.splice(rows.indexOf(row), 1)
    resource.onRemoved?.(row)
  }
  onAccountCancelled((person) => rows.filter((row) => isOwner(person, row)).forEach(remove))

  function addRoutes(
    paths: OneOrMore<Path> | undefined,
    defaultMethod: Method,
    getData: (request: FastifyRequest) => unknown,
  ) {
    for (const path of toArray(paths)) {
      const [url = '', method = defaultMethod] = path.split(' ').reverse()
      platform.route({ method, url, handler: async (request) => ok(getData(request)) })
    }
  }

  for (const pathOrRoute of toArray(resource.list)) {
    const listRoute: ListRoute<Row> =
      typeof pathOrRoute === 'string' ? { path: pathOrRoute } : pathOrRoute
    addRoutes(listRoute.path, 'GET', (request) => {
      const person = requireViewer(request, listRoute.visibleTo)
      const requestParams = { ...readParams(request), ...(request.params as RequestParams) }
      return createListData(
        getVisibleRows(person, listRoute.visibleTo).filter(
          (row) => listRoute.visibleTo !== 'owner' || !isOtherOwner(row, requestParams),
        ),
        listRoute,
        requestParams,
        person,
        listRoute.convertOutput ?? convertOutput,
      )
    })
  }
  for (const pathOrRoute of toArray(resource.detail)) {
    const detailRoute: DetailRoute<Row> =
      typeof pathOrRoute === 'string' ? { path: pathOrRoute } : pathOrRoute
    addRoutes(detailRoute.path, 'GET', (request) => {
      const person = requireViewer(request, detailRoute.visibleTo)
      const [wantedId] = readIds(request, detailRoute.idParam)
      const row = getVisibleRows(person, detailRoute.visibleTo).find(({ id }) => id === wantedId)
      if (!row) throw new RequestError('记录不存在或已被删除')
      if (canRead && !isOwner(person, row) && !canRead(person, row))
        throw new RequestError('您没有权限查看该记录')
      return (detailRoute.convertOutput ?? convertOutput)(row, person)
    })
  }
  addRoutes(resource.add, 'POST', (request) => {
    const person = requireUser(request)
    const row = createRow(person, readInput(request, person))
    rows.unshift(row)
    review?.(row)
    resource.onAdded?.(row, person)
    return convertOutput(row, person)
  })
  addRoutes(resource.update, 'PUT', (request) => {
    const person = requireUser(request)
    const row = findEditableRow(person, readIds(request)[0])
    const readonlyFields = [
      'id',
      owner && 'user' in owner && owner.user,
      createdAtField,
      ...Object.keys(serverFields?.(person) ?? {}),
    ]
    const changes = Object.fromEntries(
      Object.entries(rowConverter.convertChanges(readInput(request, person, row))).filter(
        ([field]) => !readonlyFields.includes(field),
      ),
    )
    // Refuses to move the record to another owner's entity.
    requireEditRight(person, { ...row, ...changes })
    const previousRow = { ...row }
    Object.assign(row, changes)
    review?.(row)
    resource.onUpdated?.(row, previousRow)
    return convertOutput(row, person)
  })
  addRoutes(resource.remove, 'DELETE', (request) => {
    const person = requireUser(request)
    const removedRows = readIds(request).map((id) => findEditableRow(person, id))
    if (!removedRows.length) throw new RequestError('请选择要删除的记录')
    removedRows.forEach(remove)
    return null
  })

  return {
    /** Returns the record whose id the request contains. Throws if the user may not change it. */
    requireEditable: (request: FastifyRequest, idParam?: string) =>
      findEditableRow(requireUser(request), readIds(request, idParam)[0]),
  }
}

/** For `convertInput`: stores arrays and objects as JSON text, which lists and details return as is. */
export const stringifyObjects = <Row extends object>(input: Row): Row =>
  Object.fromEntries(
    Object.entries(input).map(([field, value]: [string, unknown]) => [
      field,
      typeof value === 'object' && value ? JSON.stringify(value) : value,
    ]),
  ) as Row

const toArray = <Item>(items: OneOrMore<Item> | undefined) =>
  items === undefined ? [] : ([items].flat() as Item[])

const getOwnerIds = (person?: Person) =>
  person ? [person.userId, ...person.entities.map(({ id }) => id)] : []

const requireViewer = (request: FastifyRequest, viewers: Viewers = 'everyone') =>
  viewers === 'everyone' ? findUser(request) : requireUser(request)

/** Returns the ids in a request: from the path (parameter `idParam`, or else the first one), the body or the query. */
function readIds(request: FastifyRequest, idParam = 'id'): string[] {
  const params = request.params as RequestParams
  const pathIds = params[idParam] ?? Object.values(params)[0]
  if (pathIds) return pathIds.split(',')
  if (Array.isArray(request.body)) return request.body.map(String)
  return readParams(request)[idParam]?.split(',') ?? []
}
