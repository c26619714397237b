import type { MapPlace } from './mapRecords'

/** Methods that a page may call on an `OutlineMap`. */
export interface OutlineMapMethods {
  /** Asks the user to confirm if leaving would lose drawn outlines. */
  mayLeave: () => Promise<boolean>
  /** Shows a place and picks it. Does nothing if a coordinate is missing. */
  goTo: (place: MapPlace) => void
  clearOutlines: () => void
}
