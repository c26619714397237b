/** Methods that a map page calls on its `LayerPanel`. */
export interface PanelMethods {
  /** Scrolls a row to the top of the list; by default the first one. */
  showRow: (index?: number, isAnimated?: boolean) => Promise<void>
}
