interface Achievement {
  achievementName?: string
  /** Image URL. */
  cover?: string
}

/** Parses an expert's achievements, a JSON string with escaped quotes. Returns an empty list if it is invalid. */
export function parseAchievements(
  storedAchievements: string | object[] | null | undefined,
): Achievement[] {
  try {
    const list: unknown =
      typeof storedAchievements === 'string'
        ? JSON.parse(storedAchievements.replaceAll('\\', ''))
        : storedAchievements
    return Array.isArray(list)
      ? (list as (Achievement | null)[]).filter((entry) => entry !== null)
      : []
  } catch {
    return []
  }
}
