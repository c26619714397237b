import { addResourceRoutes, type Resource } from './addResourceRoutes'
import type { Listing } from './listing'
import type { Person } from './people'
import type { Platform } from './platform'
import { RequestError } from './reply'

/** Whether a person may edit a business entity: its owner and administrators may. */
export const canEditEntity = (person: Person, entity: unknown) =>
  person.role === 'administrator' || person.entities.some(({ id }) => id === entity)

interface Register<Row> extends Omit<Resource<Row>, 'owner' | 'editor' | 'reader' | 'list'> {
  /** Field with the id of the entity. */
  owner: Extract<keyof Row, string>
  list: Listing<Row> & {
    path: `/${string}`
    /** Name of the request parameter with the id of the entity. */
    entity: string
  }
}

/**
 * Adds the routes for records that business entities keep about themselves. Only the owner and administrators see them.
 */
export function addEntityRegisterRoutes<Row extends { id: string }>(
  platform: Platform,
  { owner, list: { entity, ...list }, take, ...table }: Register<Row>,
) {
  const editor = (person: Person, row: Partial<Row>) => canEditEntity(person, row[owner])
  return addResourceRoutes<Row>(platform, {
    ...table,
    editor,
    reader: (person, row) => !!person && editor(person, row),
    take(sent, person) {
      if (sent[owner] !== undefined && !editor(person, sent))
        throw new RequestError('您没有权限修改该经营主体的信息')
      return take?.(sent, person) ?? sent
    },
    list: {
      ...list,
      seenBy: 'members',
      only: (row, asker, given) => row[owner] === given[entity] && !!asker && editor(asker, row),
    },
  })
}
