import { toStoredDocument } from '@/api/client/upload'

/** Returns the URL of a picture from its stored name; empty if there is none. */
export const getPictureUrl = (name: string | null | undefined) =>
  typeof name === 'string' && name.trim() ? toStoredDocument(name.trim()).url : ''
