/** So many choices are rows to tap, which everybody knows how to use; more of them turn on a wheel. */
export const fewChoices = 12
