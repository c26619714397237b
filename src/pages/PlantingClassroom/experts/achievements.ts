interface Achievement {
  achievementName?: string
  /** Image URL. */
  cover?: string
}

/** Returns an expert's achievements, stored as a list or as JSON, possibly with escaped quotes; empty if invalid. */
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
