export interface BarStep {
  title: string
  time?: string | null
  reached: boolean
  /** Icon shown instead of the step's number. */
  sign?: 'passed' | 'refused'
}
