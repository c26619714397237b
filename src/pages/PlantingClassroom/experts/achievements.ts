interface Achievement {
  achievementName?: string
  /** Image URL. */
  cover?: string
}

/** Parses the server's JSON string, whose quotes are escaped. Returns an empty list if invalid. */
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
