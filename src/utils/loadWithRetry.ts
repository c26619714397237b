/**
 * Loads some of the app's own files, with up to `tries` attempts. Most pages need several files; if one fails on a weak
 * connection, a retry usually works.
 */
export async function loadWithRetry<File>(load: () => Promise<File>, tries = 3): Promise<File> {
  try {
    return await load()
  } catch (error) {
    if (tries < 2) throw error
    return loadWithRetry(load, tries - 1)
  }
}
