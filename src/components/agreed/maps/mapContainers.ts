import { shallowRef } from 'vue'
import type { EntityPoint } from '@/api/people/businessEntityCalls'
import type { SnapshotPoi } from '@/api/place/mapMarkCalls'
import type { LonLat } from '@/utils/coordinates'
import type { Degrees, MapPlace, PickedPlace } from '../../place/map/mapRecords'
import type { DetailPage } from '../../place/map/places/pinPages'
import type { CardRow, StripKind } from '../../place/map/useMapCards'

/** Event payload for a place that the user has picked. */
export interface AgreedPick {
  addressName: string
  lat: Degrees
  lon: Degrees
  /** The page's own outlines and those that the user has drawn; always empty from `MapContainer`. */
  range: LonLat[][]
}

export const toAgreedPick = (
  { address: addressName, lat, lon }: PickedPlace,
  range: LonLat[][] = [],
): AgreedPick => ({ addressName, lat, lon, range })

/** Methods that `MapContainer`, `MapContainerWX`, `OpenLayerMap` and `TiandituMapContainer` expose. */
export interface MapContainerMethods {
  changeLocation: (place: MapPlace) => void
  getLocationData: (address: string) => Promise<void>
  getdetailList: (rows?: SnapshotPoi[] | null) => void
  getdetailLists: (rows?: EntityPoint[] | null) => void
}

export type ContainerType = 'randomClap' | 'businessEntity' | 'location_link' | ''

export const detailPages: Partial<Record<ContainerType, DetailPage>> = {
  randomClap: 'snapshot',
  businessEntity: 'entity',
}

/** Stores the rows for the cards under a map, which the page passes through the exposed methods. */
export function usePassedCards(snapshots: StripKind, entities: StripKind) {
  const cards = shallowRef<{ kind: StripKind; rows: CardRow[] }>()
  // Copies the rows, because the page may later pass the same array with more of them.
  const showRows = (kind: StripKind, rows: CardRow[] | null = []) =>
    void (cards.value = { kind, rows: [...(rows ?? [])] })
  return {
    cards,
    getdetailList: (rows?: SnapshotPoi[] | null) => showRows(snapshots, rows),
    getdetailLists: (rows?: EntityPoint[] | null) => showRows(entities, rows),
  }
}
