import { call } from './call'

/** Deletes a record by its id, which ends the path. */
export const deleteById = (path: string) => (id: string) =>
  call<unknown>(path + encodeURIComponent(id), {}, 'delete')
