/** What a page may call on an `OutlineMap`. */
export interface OutlineMapMethods {
  /** Asks the user where leaving would lose what he has drawn. */
  mayLeave: () => Promise<boolean>
  clearPolygonData: () => void
}
