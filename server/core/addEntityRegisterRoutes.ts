import { addResourceRoutes, type Resource } from './addResourceRoutes'
import type { Listing } from './listing'
import type { Person } from './people'
import type { Platform } from './platform'
import { RequestError } from './reply'

/** Whether a person may edit a business entity: its owner and administrators may. */
export const canEditEntity = (person: Person, entity: unknown) =>
  person.role === 'administrator' || person.entities.some(({ id }) => id === entity)

interface Register<Row> extends Omit<Resource<Row>, 'owner' | 'canEdit' | 'canRead' | 'list'> {
  /** Field with the id of the entity. */
  owner: Extract<keyof Row, string>
  list: Listing<Row> & {
    path: `/${string}`
    /** Name of the request parameter with the id of the entity. */
    entityParam: string
  }
}

/**
 * Adds the routes for records that business entities keep about themselves. Only the owner and administrators see them.
 */
export function addEntityRegisterRoutes<Row extends { id: string }>(
  platform: Platform,
  { owner, list: { entityParam, ...list }, convertInput, ...table }: Register<Row>,
) {
  const canEdit = (person: Person, row: Partial<Row>) => canEditEntity(person, row[owner])
  return addResourceRoutes<Row>(platform, {
    ...table,
    canEdit,
    canRead: (person, row) => !!person && canEdit(person, row),
    convertInput(sent, person) {
      if (sent[owner] !== undefined && !canEdit(person, sent))
        throw new RequestError('您没有权限修改该经营主体的信息')
      return convertInput?.(sent, person) ?? sent
    },
    list: {
      ...list,
      visibleTo: 'members',
      isListed: (row, asker, given) =>
        row[owner] === given[entityParam] && !!asker && canEdit(asker, row),
    },
  })
}
