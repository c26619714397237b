import { reactive, shallowRef } from 'vue'
import type { EntityPoint } from '@/api/people/businessEntityCalls'
import type { SnapshotPoi } from '@/api/place/mapMarkCalls'
import { firstAddress, type StoredFiles } from '@/utils/storedUrls'

/** Content of a place's card under the map. */
interface MapCard {
  id: string | number
  title: string
  tag: string
  picture?: string
  /** Text whose letters replace a missing picture. */
  placeholderText?: string | null
  counts: { kind: 'collected' | 'comments' | 'views'; count: number }[]
  publisher?: { name?: string; time?: string }
}

interface Strip {
  records: 'snapshots' | 'entities'
  /** Visible width of the previous and the next card, in rpx. */
  peekWidths: [before: number, after: number]
  /** Shows at the bottom who published the record, and when. */
  publisher?: true
  /** Highlights the first record of a new list on the map at once. */
  highlightsFirst?: true
}

export type StripKind = 'snapshot' | 'entity' | 'vectorSnapshot' | 'vectorEntity'

/** Settings of the card strips: two for the place maps, two for the vector map. */
export const strips: Record<StripKind, Strip> = {
  snapshot: { records: 'snapshots', peekWidths: [20, 60] },
  entity: { records: 'entities', peekWidths: [20, 80], highlightsFirst: true },
  vectorSnapshot: { records: 'snapshots', peekWidths: [50, 50], publisher: true },
  vectorEntity: { records: 'entities', peekWidths: [50, 50] },
}

export type CardRow = SnapshotPoi | EntityPoint

/** State of the card strip under a map, and of the record that is highlighted on the map. */
export function useMapCards() {
  const strip = shallowRef<{ kind: StripKind; rows: CardRow[] }>({ kind: 'snapshot', rows: [] })
  const shownId = shallowRef<CardRow['id']>()
  /** Card that the user swiped to: the map moves its pin into view. A newly loaded list doesn't move the map. */
  const swipedId = shallowRef<CardRow['id']>()
  function showRows(kind: StripKind, rows: CardRow[] = []) {
    strip.value = { kind, rows: [...rows] }
    shownId.value = strips[kind].highlightsFirst ? rows[0]?.id : undefined
    swipedId.value = undefined
  }
  const mark = (id: CardRow['id'] | undefined) => void (shownId.value = swipedId.value = id)
  return reactive({ strip, shownId, swipedId, showRows, mark })
}

export type CardsUnderMap = ReturnType<typeof useMapCards>

/** First image in `file`. Up to 10 characters are an empty list, or a placeholder in an old record. */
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
  placeholderText: jyztmc,
  counts: [{ kind: 'views', count: viewNum ?? 0 }],
})
