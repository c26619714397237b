/**
 * For files of the app itself. A page or a map consists of a dozen, of which a weak line may lose one: asked for again,
 * it mostly comes.
 */
export async function untilItComes<File>(load: () => Promise<File>, tries = 3): Promise<File> {
  try {
    return await load()
  } catch (error) {
    if (tries < 2) throw error
    return untilItComes(load, tries - 1)
  }
}
