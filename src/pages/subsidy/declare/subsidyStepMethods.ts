/** What the page calls on a step before it shows the next one. */
export interface StepMethods {
  check: () => Promise<boolean>
}

export interface SignedStep {
  check: () => boolean
  storeSignature: () => Promise<void>
}

export interface StepFormMethods {
  /** Returns whether all fields are valid. `otherwise`: toast shown if not. */
  passes: (otherwise?: string) => Promise<boolean>
  /** Clears the validation messages. */
  clear: () => void
}
