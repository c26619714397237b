interface Achievement {
  achievementName?: string
  /** Address of its picture. */
  cover?: string
}

/** The server stores the list as a text whose quotes are escaped. What can't be read counts as none. */
export function achievementsIn(stored: string | object[] | null | undefined): Achievement[] {
  try {
    const list: unknown =
      typeof stored === 'string' ? JSON.parse(stored.replaceAll('\\', '')) : stored
    return Array.isArray(list)
      ? (list as (Achievement | null)[]).filter((entry) => entry !== null)
      : []
  } catch {
    return []
  }
}
