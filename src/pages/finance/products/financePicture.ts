import { storedDocument } from '@/api/client/upload'

/** Address of a picture that a record knows by its stored name; empty where it has none. */
export const storedPicture = (name: string | null | undefined) =>
  typeof name === 'string' && name.trim() ? storedDocument(name.trim()).url : ''
