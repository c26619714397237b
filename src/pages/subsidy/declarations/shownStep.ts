export interface BarStep {
  title: string
  time?: string | null
  reached: boolean
  /** Shown in place of its number. */
  sign?: 'passed' | 'refused'
}
