import type { MapPlace } from './mapRecords'

/** What a page may call on an `OutlineMap`. */
export interface OutlineMapMethods {
  /** Asks the user where leaving would lose what he has drawn. */
  mayLeave: () => Promise<boolean>
  /** Shows a place and picks it. Without both coordinates nothing happens. */
  goTo: (place: MapPlace) => void
  clearOutlines: () => void
}
