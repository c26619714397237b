/** What a map calls on the list under it. */
export interface PanelMethods {
  /** Brings a row to the list's top; without a place, the first one. */
  showRow: (index?: number, smoothly?: boolean) => Promise<void>
}
