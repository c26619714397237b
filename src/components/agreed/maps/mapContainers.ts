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
  /** Outlines that the user drew. */
  range: LonLat[][]
}

export const agreedPick = (
  { address: addressName, lat, lon }: PickedPlace,
  range: LonLat[][] = [],
): AgreedPick => ({ addressName, lat, lon, range })

/** Methods of every map container. */
export interface MapContainerMethods {
  changeLocation: (place: MapPlace) => void
  getLocationData: (address: string) => Promise<void>
  getdetailList: (rows?: SnapshotPoi[]) => void
  getdetailLists: (rows?: EntityPoint[]) => void
}

export type ContainerType = 'randomClap' | 'businessEntity' | 'location_link' | ''

export const detailPages: Partial<Record<ContainerType, DetailPage>> = {
  randomClap: 'snapshot',
  businessEntity: 'entity',
}

/** Holds the rows that a page passes for the cards under its map. */
export function useHandedCards(snapshots: StripKind, entities: StripKind) {
  const cards = shallowRef<{ kind: StripKind; rows: CardRow[] }>()
  return {
    cards,
    getdetailList: (rows: SnapshotPoi[] = []) => void (cards.value = { kind: snapshots, rows }),
    getdetailLists: (rows: EntityPoint[] = []) => void (cards.value = { kind: entities, rows }),
  }
}
