import { getDirectionName } from '@/components/form/upload/useHeading'
import type { UploadTile } from '@/components/form/upload/useUploads'

/** Of photos on record, in their order; one taken without a compass has none. That of a single photo may be a number. */
export const headingsOf = (degree: string | number | null | undefined) =>
  String(degree ?? '')
    .split(',')
    .map(parseFloat)
    .map((degrees) => (isNaN(degrees) ? null : degrees))

/** How the records of the check keep the headings of their photos: degrees and sectors. */
export function headingTexts(tiles: Pick<UploadTile, 'stored' | 'heading'>[]) {
  const headings = tiles.filter(({ stored }) => stored).map(({ heading }) => heading)
  return {
    degree: headings.map((degrees) => degrees ?? '').join(),
    // The records have no word for an unknown heading; its empty degrees tell.
    orientation: headings.map((degrees) => getDirectionName(degrees ?? 0)).join(),
  }
}
