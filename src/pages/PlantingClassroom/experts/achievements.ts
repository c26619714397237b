export interface Achievement {
  achievementName?: string
  /** Address of its picture. */
  cover?: string
}

/** The server stores the list as a text whose quotes are escaped. What can't be read counts as none. */
export function achievementsIn(text: string | null | undefined): Achievement[] {
  try {
    const list: unknown = JSON.parse((text ?? '').replaceAll('\\', ''))
    return Array.isArray(list)
      ? (list as (Achievement | null)[]).filter((entry) => entry !== null)
      : []
  } catch {
    return []
  }
}
