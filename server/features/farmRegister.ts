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
  /** Routes to add besides those for `add` and a given `list`. */
  extraRoutes?: ('detail' | 'update' | 'remove')[]
}

/** Serves one kind of farm record, under URLs such as "/portal/api/app/tJyztSee/list" and "…/tJyztSee/:id". */
export function addFarmRegisterRoutes<Row extends { id: string; jyztId: string }>(
  platform: Platform,
  urlSegment: string,
  { list, extraRoutes = [], ...resource }: Register<Row>,
) {
  const path = `/portal/api/app/${urlSegment}` as const
  const hasRoute = (route: 'detail' | 'update' | 'remove') => extraRoutes.includes(route)
  return addEntityRegisterRoutes<Row>(platform, {
    ...resource,
    owner: 'jyztId' as Extract<keyof Row, string>,
    list: list && { ...list, path: `${path}/list`, entityParam: 'jyztId' },
    detail: hasRoute('detail') ? { path: `${path}/:id`, visibleTo: 'members' } : undefined,
    add: path,
    update: hasRoute('update') ? path : undefined,
    remove: hasRoute('remove') ? `${path}/:id` : undefined,
  })
}

/** For `convertInput`: throws if a plot doesn't belong to the farm that the request names. */
export function requireOwnPlots<Row extends { jyztId: string; dkIds: string }>(
  input: Partial<Row>,
) {
  const ownPlotIds = new Set(landOf(input.jyztId).map(({ id }) => id))
  const plotIds = input.dkIds?.split(',').filter(Boolean) ?? []
  if (plotIds.some((id) => !ownPlotIds.has(id))) throw new RequestError('地块不存在或已被删除', 206)
  return input
}
