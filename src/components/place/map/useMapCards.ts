import { reactive, shallowRef } from 'vue'
import type { EntityPoint } from '@/api/people/businessEntityCalls'
import type { SnapshotPoi } from '@/api/place/mapMarkCalls'
import { firstAddress, type StoredFiles } from '@/utils/storedAddresses'

/** What a card under the map shows of a place. */
interface MapCard {
  id: string | number
  title: string
  tag: string
  picture?: string
  /** Its letters stand in for a missing picture. */
  tile?: string | null
  counts: { kind: 'collected' | 'comments' | 'views'; count: number }[]
  publisher?: { name?: string; time?: string }
}

interface Strip {
  records: 'snapshots' | 'entities'
  /** How much of the cards before and after the one in view shows, in rpx. */
  peeks: [before: number, after: number]
  /** The foot names who published the record, and when. */
  publisher?: true
  /** A new list stands out on the map with its first record at once. */
  marksFirst?: true
}

export type StripKind = 'snapshot' | 'entity' | 'vectorSnapshot' | 'vectorEntity'

/** How the strips differ: those of the place maps, and those of the vector map. */
export const strips: Record<StripKind, Strip> = {
  snapshot: { records: 'snapshots', peeks: [20, 60] },
  entity: { records: 'entities', peeks: [20, 80], marksFirst: true },
  vectorSnapshot: { records: 'snapshots', peeks: [50, 50], publisher: true },
  vectorEntity: { records: 'entities', peeks: [50, 50] },
}

export type CardRow = SnapshotPoi | EntityPoint

/** The strip under a map, and the record that stands out on the map for it. */
export function useMapCards() {
  const strip = shallowRef<{ kind: StripKind; rows: CardRow[] }>({ kind: 'snapshot', rows: [] })
  const shownId = shallowRef<CardRow['id']>()
  /** The card that the user moved on to: the map brings out its pin. For a list that came by itself it stays put. */
  const swipedId = shallowRef<CardRow['id']>()
  function showRows(kind: StripKind, rows: CardRow[] = []) {
    strip.value = { kind, rows: [...rows] }
    shownId.value = strips[kind].marksFirst ? rows[0]?.id : undefined
    swipedId.value = undefined
  }
  const mark = (id: CardRow['id'] | undefined) => void (shownId.value = swipedId.value = id)
  return reactive({ strip, shownId, swipedId, showRows, mark })
}

export type CardsUnderMap = ReturnType<typeof useMapCards>

/** Of a `file` text. One this short is an empty list, or what an old record holds in its place. */
export const firstPicture = (file: StoredFiles) =>
  typeof file === 'string' && file.length <= 10 ? undefined : firstAddress(file)

export const snapshotCard = (row: SnapshotPoi): MapCard => ({
  id: row.id,
  title: row.name,
  tag: row.clapLowLevel,
  picture: firstPicture(row.file),
  counts: [
    { kind: 'collected', count: row.collectNum },
    { kind: 'comments', count: row.commentNum },
  ],
  publisher: { name: row.nickName, time: row.publishTime },
})

/** Old records have no name. */
type Nameless<Row extends { jyztmc: string }> = Omit<Row, 'jyztmc'> & { jyztmc?: string | null }

/** `kinds`: the entries of the dictionary "经营主体类型". */
export const entityCard = (
  { id, jyztmc, url, xz, viewNum }: Nameless<EntityPoint>,
  kinds: { id: string; label: string }[],
): MapCard => ({
  id,
  title: jyztmc ?? '',
  tag: kinds.find((kind) => String(kind.id) === String(xz))?.label ?? '',
  picture: url,
  tile: jyztmc,
  counts: [{ kind: 'views', count: viewNum ?? 0 }],
})
