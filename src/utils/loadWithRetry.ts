/**
 * Loads one of the app's own files, with retries. A page has about a dozen files; if one fails on a weak connection, a
 * retry usually works.
 */
export async function loadWithRetry<File>(load: () => Promise<File>, tries = 3): Promise<File> {
  try {
    return await load()
  } catch (error) {
    if (tries < 2) throw error
    return loadWithRetry(load, tries - 1)
  }
}
