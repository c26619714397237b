import { askPermission } from './askPermission'
import { locateDevice } from './locateDevice'

/** Where the user is now, GCJ-02, for what he has just opened or chosen: he may be asked to allow it. */
export async function askForPlace() {
  if (!(await askPermission('position'))) return undefined
  return locateDevice().catch((error: unknown) => void console.info('No position:', error))
}
