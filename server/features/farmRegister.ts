import { addEntityRegisterRoutes } from '../core/addEntityRegisterRoutes'
import type { Resource } from '../core/addResourceRoutes'
import type { Listing } from '../core/listing'
import type { Platform } from '../core/platform'
import { RequestError } from '../core/reply'
import { landOf } from '../data/farmPlots'

interface Register<Row> extends Omit<
  Resource<Row>,
  'owner' | 'canEdit' | 'canRead' | 'list' | 'detail' | 'add' | 'update' | 'remove'
> {
  list?: Listing<Row>
  /** Calls to serve besides `list` and `add`. */
  serves?: ('detail' | 'update' | 'remove')[]
}

/** Serves one kind of farm record, under URLs such as "/portal/api/app/tJyztSee/list" and "…/tJyztSee/:id". */
export function farmRegister<Row extends { id: string; jyztId: string }>(
  platform: Platform,
  kind: string,
  { list, serves = [], ...table }: Register<Row>,
) {
  const path = `/portal/api/app/${kind}` as const
  const isServed = (call: 'detail' | 'update' | 'remove') => serves.includes(call)
  return addEntityRegisterRoutes<Row>(platform, {
    ...table,
    owner: 'jyztId' as Extract<keyof Row, string>,
    list: { ...list, path: `${path}/list`, entityParam: 'jyztId' },
    detail: isServed('detail') ? { path: `${path}/:id`, visibleTo: 'members' } : undefined,
    add: path,
    update: isServed('update') ? path : undefined,
    remove: isServed('remove') ? `${path}/:id` : undefined,
  })
}

/** For `convertInput`: throws if a plot belongs to another farm. */
export function requireOwnPlots<Row extends { jyztId: string; dkIds: string }>(sent: Partial<Row>) {
  const ownPlotIds = new Set(landOf(sent.jyztId).map(({ id }) => id))
  const plotIds = sent.dkIds?.split(',') ?? []
  if (sent.jyztId && plotIds.some((id) => !ownPlotIds.has(id)))
    throw new RequestError('地块不存在或已被删除', 206)
  return sent
}
