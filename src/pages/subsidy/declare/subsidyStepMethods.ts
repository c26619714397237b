/** Step methods that the page calls before showing the next. */
export interface StepMethods {
  validateStep: () => Promise<boolean>
}

export interface SignedStep {
  validateStep: () => boolean
  storeSignature: () => Promise<void>
}

export interface StepFormMethods {
  /** Returns whether all fields are valid. `otherwise`: toast shown if not. */
  validateFields: (otherwise?: string) => Promise<boolean>
  /** Clears the validation messages. */
  clearErrors: () => void
}
