/** For the app's own files: a page is made of a dozen. If a weak line loses one, it mostly comes at the next try. */
export async function untilItComes<File>(load: () => Promise<File>, tries = 3): Promise<File> {
  try {
    return await load()
  } catch (error) {
    if (tries < 2) throw error
    return untilItComes(load, tries - 1)
  }
}
