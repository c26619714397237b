/** Up to this number, the choices of a single-column picker are shown as rows, which are easier to use than a wheel. */
export const maxChoiceRows = 12
