/** Methods of the list panel that a map calls. */
export interface PanelMethods {
  /** Scrolls a row to the top of the list; by default the first one. */
  showRow: (index?: number, smoothly?: boolean) => Promise<void>
}
