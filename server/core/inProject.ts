import { resolve } from 'node:path'

/** A file of this project, whose scripts all run in its folder; the server itself may be built elsewhere. */
export const inProject = (path: string) => resolve(path)
