import { call } from './call'

/** Deletes a record by its id, which ends the path. */
export const removeById = (path: string) => (id: string) =>
  call<null>(path + encodeURIComponent(id), {}, 'delete')
