import { resolve } from 'node:path'

/**
 * Returns the path of a project file. All scripts run in the project's folder, but the server may be built into another
 * one.
 */
export const projectPath = (path: string) => resolve(path)
