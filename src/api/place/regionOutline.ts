import { settings } from '@/settings'
import { send } from '../client/transport'

/** A region's border as a GeoJSON Feature; some villages have none stored. */
export interface RegionFeature {
  geometry?: { type: string; coordinates: unknown[] } | null
}

/** Returns the region at a WGS-84 position; undefined if the map server has none. */
export async function getRegionAt(longitude: number, latitude: number) {
  const { data } = await send(`${settings.mapServerUrl}/korvath/ows`, {
    data: {
      service: 'WFS',
      version: '1.0.0',
      request: 'GetFeature',
      typeName: 'korvath:T_XZQ12',
      maxFeatures: 1,
      outputFormat: 'application/json',
      BBOX: [longitude, latitude, longitude + 0.0001, latitude + 0.0001].join(),
    },
  })
  return (data as { features?: RegionFeature[] } | null)?.features?.[0]
}
