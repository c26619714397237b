import dayjs, { type ConfigType } from 'dayjs'
import { getStatusBarHeight } from '@/device/systemInfo'
import { gcj02ToWgs84, type LonLat, wgs84ToGcj02 } from '@/utils/coordinates'

/*
 * Functions exported under the names that other code relies on. The app itself imports the originals, or doesn't need
 * them.
 */
export {
  excerpt as stringFormatter,
  formatThousands as handelsformatje,
} from '@/utils/displayFormats'
export { labelInTree as findSiblingNames } from '@/utils/labelInTree'
export { shortRegionCode as removeXzqhZero } from '@/utils/regionCode'

/** Returns the days, hours, minutes and seconds until a time. */
export function getWLSFMList(date: ConfigType): [number, string, string, string] {
  const seconds = Math.floor((dayjs(date).valueOf() - Date.now()) / 1000)
  const days = Math.floor(seconds / 86400)
  const rest = seconds - days * 86400
  const twoDigits = (value: number) => String(Math.floor(value)).padStart(2, '0')
  return [days, twoDigits(rest / 3600), twoDigits((rest / 60) % 60), twoDigits(rest % 60)]
}

export const formatDistance = (metres: number) =>
  metres >= 1000 ? `${(metres / 1000).toFixed(2)} km` : `${metres} m`

const currentPage = () => document.querySelector('.page:not(.covered)') ?? document

/** Returns the height in px of the first match inside `within`, by default the page on top; 0 if there is none. */
export const getElementHeight = (selector: string, within: ParentNode = currentPage()) =>
  Promise.resolve(within.querySelector(selector)?.getBoundingClientRect().height ?? 0)

export const getHeadAreaHeight = async (selector = '#fixedHead', within?: ParentNode) =>
  getStatusBarHeight() + (await getElementHeight(selector, within))

/** Converts a WGS-84 ring to a GCJ-02 polygon: a list with this one ring. */
export const polygon_change = (ring: readonly (readonly (number | string)[])[]): LonLat[][] => [
  ring.map(([lon = NaN, lat = NaN]) => wgs84ToGcj02(lon, lat)),
]

/** Converts a record in place, from WGS-84 to GCJ-02 unless `mode` is "gcj02_to_wgs84". */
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
