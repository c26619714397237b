/** What the page asks of a step before it goes on. */
export interface StepMethods {
  check: () => Promise<boolean>
}

export interface SignedStep {
  check: () => boolean
  storeSignature: () => Promise<void>
}

export interface StepFormMethods {
  /** Says the words where a field fails. */
  passes: (otherwise?: string) => Promise<boolean>
  /** Takes back what was said of the fields. */
  clear: () => void
}
