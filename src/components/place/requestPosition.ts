import { askPermission } from './askPermission'
import { locateDevice } from './locateDevice'

/**
 * Returns the user's current position in GCJ-02, for something that the user has just opened or chosen. May ask for the
 * permission.
 */
export async function requestPosition() {
  if (!(await askPermission('position'))) return undefined
  return locateDevice().catch((error: unknown) => void console.info('No position:', error))
}
