/** One entry of a picker, a menu or a row of chips. */
export interface Choice {
  text: string
  value: string
}
