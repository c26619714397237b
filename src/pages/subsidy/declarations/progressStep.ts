/** A step in `SubsidyStepsBar`. */
export interface ProgressStep {
  title: string
  time?: string | null
  isReached: boolean
  /** Icon shown instead of the step's number. */
  icon?: 'passed' | 'refused'
}
