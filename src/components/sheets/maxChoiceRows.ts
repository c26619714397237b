/** Up to this number, choices are shown as rows, which are easier to use. More choices are shown as a picker wheel. */
export const maxChoiceRows = 12
