import { entityRegister } from '../core/entityRegister'
import type { Listing } from '../core/listing'
import type { Platform } from '../core/platform'
import { Refusal } from '../core/reply'
import type { Resource } from '../core/resource'
import { landOf } from '../data/farmPlots'

interface Register<Row> extends Omit<
  Resource<Row>,
  'owner' | 'editor' | 'reader' | 'list' | 'detail' | 'add' | 'update' | 'remove'
> {
  list?: Listing<Row>
  /** Calls to serve besides `list` and `add`. */
  serves?: ('detail' | 'update' | 'remove')[]
}

/** Serves one kind of farm record, always under such URLs: "/portal/api/app/tJyztSee/list", "…/tJyztSee/:id". */
export function farmRegister<Row extends { id: string; jyztId: string }>(
  platform: Platform,
  kind: string,
  { list, serves = [], ...table }: Register<Row>,
) {
  const path = `/portal/api/app/${kind}` as const
  const has = (call: 'detail' | 'update' | 'remove') => serves.includes(call)
  return entityRegister<Row>(platform, {
    ...table,
    owner: 'jyztId' as Extract<keyof Row, string>,
    list: { ...list, path: `${path}/list`, entity: 'jyztId' },
    detail: has('detail') ? { path: `${path}/:id`, seenBy: 'members' } : undefined,
    add: path,
    update: has('update') ? path : undefined,
    remove: has('remove') ? `${path}/:id` : undefined,
  })
}

/** For `take`: throws if a record refers to plots of another farm. */
export function onOwnPlots<Row extends { jyztId: string; dkIds: string }>(sent: Partial<Row>) {
  const own = new Set(landOf(sent.jyztId).map(({ id }) => id))
  const plots = sent.dkIds?.split(',') ?? []
  if (sent.jyztId && plots.some((id) => !own.has(id)))
    throw new Refusal('地块不存在或已被删除', 206)
  return sent
}
