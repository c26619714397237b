import { askPermission } from './askPermission'
import { locateDevice } from './locateDevice'

/**
 * Returns a new position of the user in GCJ-02; undefined without one. May ask for the permission, so call it only for
 * something that the user has just opened or chosen.
 */
export async function requestPosition() {
  if (!(await askPermission('position'))) return undefined
  return locateDevice().catch((error: unknown) => void console.info('No position:', error))
}
