/** Methods that a step component exposes. */
export interface StepMethods {
  /** The form page calls this before it shows the next step. If it returns false, the user stays on this step. */
  validateStep: () => Promise<boolean>
}

export interface CommitmentStepMethods {
  validateStep: () => boolean
  storeSignature: () => Promise<void>
}

export interface StepFormMethods {
  /** Returns whether all fields are valid. If not, shows `errorText` as a toast. */
  validateFields: (errorText?: string) => Promise<boolean>
  /** Clears the validation messages. */
  clearErrors: () => void
}
