import { addResourceRoutes, type Resource } from './addResourceRoutes'
import type { Listing } from './listing'
import type { Person } from './people'
import type { Platform } from './platform'

/** Whether a person may edit a business entity: its owner and administrators may. */
export const canEditEntity = (person: Person, entityId: unknown) =>
  (!!entityId && person.role === 'administrator') ||
  person.entities.some(({ id }) => id === entityId)

interface Register<Row> extends Omit<Resource<Row>, 'owner' | 'canEdit' | 'canRead' | 'list'> {
  /** Field with the id of the entity. */
  owner: Extract<keyof Row, string>
  list?: Listing<Row> & {
    path: `/${string}`
    /** Name of the request parameter with the id of the entity. */
    entityParam: string
  }
}

/**
 * Adds the routes for a register that a business entity keeps, such as its machines. Only the entity's owner and
 * administrators can use these routes.
 */
export function addEntityRegisterRoutes<Row extends { id: string }>(
  platform: Platform,
  { owner, list, ...resource }: Register<Row>,
) {
  const canEdit = (person: Person, row: Partial<Row>) => canEditEntity(person, row[owner])
  return addResourceRoutes<Row>(platform, {
    ...resource,
    canEdit,
    canRead: (person, row) => !!person && canEdit(person, row),
    list: list && {
      ...list,
      visibleTo: 'members',
      isListed: (row, person, params) =>
        row[owner] === params[list.entityParam] && !!person && canEdit(person, row),
    },
  })
}
