import type { EntityPoint } from '@/api/businessEntity'
import type { SnapshotPoi } from '@/api/mapMarks'

/** What a card under the map shows of a place. */
export interface MapCard {
  id: string | number
  title: string
  tag: string
  picture?: string
  /** Stands in for a missing picture. */
  tile?: string
  counts: { kind: 'collected' | 'comments' | 'views'; count: number }[]
}

/** The first stored address of a `file` text; nothing when it holds none. */
export function firstPicture(file: string | null | undefined) {
  // An empty list, or what an old record holds in its place.
  if (!file || file.length <= 10) return undefined
  try {
    const list: unknown = JSON.parse(file)
    const first: unknown = Array.isArray(list) ? list[0] : undefined
    return typeof first === 'string' ? first.split(';')[0] : undefined
  } catch {
    return undefined
  }
}

export const snapshotCard = (row: SnapshotPoi): MapCard => ({
  id: row.id,
  title: row.name,
  tag: row.clapLowLevel,
  picture: firstPicture(row.file),
  counts: [
    { kind: 'collected', count: row.collectNum },
    { kind: 'comments', count: row.commentNum },
  ],
})

/** `kinds`: the entries of the dictionary "经营主体类型". */
export const entityCard = (
  { id, jyztmc, url, xz, viewNum = 0 }: EntityPoint,
  kinds: { id: string; label: string }[],
): MapCard => ({
  id,
  title: jyztmc,
  tag: kinds.find((kind) => String(kind.id) === String(xz))?.label ?? '',
  picture: url,
  tile: jyztmc.slice(0, 4),
  counts: [{ kind: 'views', count: viewNum }],
})
