import { getDirectionName } from '@/components/form/upload/useHeading'
import type { UploadTile } from '@/components/form/upload/useUploads'

/**
 * Returns the compass headings of a record's photos in degrees, in order; null for a photo taken without a compass. For
 * a single photo, `degree` may be a number.
 */
export const parseHeadings = (degree: string | number | null | undefined) =>
  String(degree ?? '')
    .split(',')
    .map(parseFloat)
    .map((degrees) => (isNaN(degrees) ? null : degrees))

/** Returns the uploaded photos' headings in the format of check records: degrees, and names of compass directions. */
export function serializeHeadings(tiles: Pick<UploadTile, 'stored' | 'heading'>[]) {
  const headings = tiles.filter(({ stored }) => stored).map(({ heading }) => heading)
  return {
    degree: headings.map((degrees) => degrees ?? '').join(),
    // `orientation` has no value for an unknown heading, so it is stored as north, with an empty `degree`.
    orientation: headings.map((degrees) => getDirectionName(degrees ?? 0)).join(),
  }
}
