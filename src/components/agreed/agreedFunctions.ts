import dayjs, { type ConfigType } from 'dayjs'
import { getStatusBarHeight } from '@/device/systemInfo'
import { gcj02ToWgs84, type LonLat, wgs84ToGcj02 } from '@/utils/coordinates'

/*
 * Functions exported under the names that code outside the app relies on. The app itself imports the originals, or
 * doesn't need them.
 */
export {
  toExcerpt as stringFormatter,
  formatThousands as handelsformatje,
} from '@/utils/displayFormats'
export { findLabelInTree as findSiblingNames } from '@/utils/findLabelInTree'
export { searchNationwide as searchByCN } from '@/api/place/geocoding'
export { gcj02ToWgs84 as gcj02_to_wgs84, wgs84ToGcj02 as wgs84_to_gcj02 } from '@/utils/coordinates'
export { shortenRegionCode as removeXzqhZero } from '@/utils/regionCode'

/** Returns the days, hours, minutes and seconds until a time; all but the days have two digits. */
export function getWLSFMList(date: ConfigType): [number, string, string, string] {
  const seconds = Math.floor((dayjs(date).valueOf() - Date.now()) / 1000)
  const days = Math.floor(seconds / 86400)
  const remainingSeconds = seconds - days * 86400
  const padToTwoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0')
  return [
    days,
    padToTwoDigits(remainingSeconds / 3600),
    padToTwoDigits((remainingSeconds / 60) % 60),
    padToTwoDigits(remainingSeconds % 60),
  ]
}

export const formatDistance = (metres: number) =>
  metres >= 1000 ? `${(metres / 1000).toFixed(2)} km` : `${metres} m`

const getCurrentPage = () => document.querySelector('.page:not(.covered)') ?? document

/** An element or a component. */
type Container = ParentNode | { $el: ParentNode }

/** Returns the height in px of the first match inside `within`, by default the page on top; 0 if there is none. */
export function getElementHeight(selector: string, within: Container = getCurrentPage()) {
  const element = '$el' in within ? within.$el : within
  return Promise.resolve(element.querySelector(selector)?.getBoundingClientRect().height ?? 0)
}

export const getHeadAreaHeight = async (selector = '#fixedHead', within?: Container) =>
  getStatusBarHeight() + (await getElementHeight(selector, within))

/** Converts a WGS-84 ring to a GCJ-02 polygon: a list with this one ring. */
export const polygon_change = (ring: readonly (readonly (number | string)[])[]): LonLat[][] => [
  ring.map(([lon = NaN, lat = NaN]) => wgs84ToGcj02(lon, lat)),
]

/** Converts a record's coordinates in place, from WGS-84 to GCJ-02, or back if `mode` is "gcj02_to_wgs84". */
export function location_change<Record extends { lng: number; lat: number }>(
  record: Record,
  mode: string,
) {
  const convert = mode === 'gcj02_to_wgs84' ? gcj02ToWgs84 : wgs84ToGcj02
  ;[record.lng, record.lat] = convert(record.lng, record.lat)
  return record
}

export const marker_change = <Record extends { lng: number; lat: number }>(
  records: Record[],
  mode: string,
) => records.map((record) => location_change(record, mode))
