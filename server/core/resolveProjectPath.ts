import { resolve } from 'node:path'

/**
 * Returns the absolute path of a file, given its path in the project's folder. All scripts run in that folder; the
 * location of this module can't be used, because the server may be built into another folder.
 */
export const resolveProjectPath = (path: string) => resolve(path)
