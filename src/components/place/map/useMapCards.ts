import { reactive, shallowRef } from 'vue'
import type { EntityPoint } from '@/api/people/businessEntityCalls'
import type { SnapshotPoi } from '@/api/place/mapMarkCalls'
import { getFirstUrl, type StoredFiles } from '@/utils/storedUrls'

/** Content of the card for a place on the map. */
interface MapCard {
  id: string | number
  title: string
  tag: string
  picture?: string
  /** If there is no picture, the card shows letters from this text. */
  placeholderText?: string | null
  counts: { kind: 'collected' | 'comments' | 'views'; count: number }[]
  publisher?: { name?: string; time?: string }
}

interface StripSettings {
  records: 'snapshots' | 'entities'
  /** Visible width of the previous and the next card, in rpx. */
  peekWidths: [before: number, after: number]
  /** Shows who published the record, and when. */
  showsPublisher?: true
  /** Highlights the first record on the map as soon as the cards are shown. */
  highlightsFirst?: true
}

export type StripKind = 'snapshot' | 'entity' | 'vectorSnapshot' | 'vectorEntity'

/** Settings for each kind of card strip: two for place maps, two for the vector map. */
export const stripSettingsByKind: Record<StripKind, StripSettings> = {
  snapshot: { records: 'snapshots', peekWidths: [20, 60] },
  entity: { records: 'entities', peekWidths: [20, 80], highlightsFirst: true },
  vectorSnapshot: { records: 'snapshots', peekWidths: [50, 50], showsPublisher: true },
  vectorEntity: { records: 'entities', peekWidths: [50, 50] },
}

export type CardRow = SnapshotPoi | EntityPoint

/** Joins the ids into a key: if it is the same after a reload, the strip keeps its scroll position. */
export const joinIds = (rows: CardRow[]) => rows.map(({ id }) => id).join()

/** State of the cards on a map, and of the record that is highlighted there. */
export function useMapCards() {
  const strip = shallowRef<{ kind: StripKind; rows: CardRow[] }>({ kind: 'snapshot', rows: [] })
  const shownId = shallowRef<CardRow['id']>()
  /** Id of the card that the user selected: the map moves its pin into view. Newly loaded cards don't move the map. */
  const focusedId = shallowRef<CardRow['id']>()
  function showRows(kind: StripKind, rowsOrNull?: CardRow[] | null) {
    const rows = [...(rowsOrNull ?? [])]
    const areSameRecords = joinIds(rows) === joinIds(strip.value.rows)
    strip.value = { kind, rows }
    focusedId.value = undefined
    if (areSameRecords) return
    shownId.value = stripSettingsByKind[kind].highlightsFirst ? rows[0]?.id : undefined
  }
  const highlightCard = (id: CardRow['id'] | undefined) =>
    void (shownId.value = focusedId.value = id)
  return reactive({ strip, shownId, focusedId, showRows, highlightCard })
}

export type MapCardsState = ReturnType<typeof useMapCards>

/** Returns the URL of a record's first picture. A string of up to 10 characters isn't a URL, but for example "暂无图片". */
export const getFirstPicture = (file: StoredFiles) =>
  typeof file === 'string' && file.length <= 10 ? undefined : getFirstUrl(file)

export const toSnapshotCard = (row: SnapshotPoi): MapCard => ({
  id: row.id,
  title: row.name,
  tag: row.clapLowLevel,
  picture: getFirstPicture(row.file),
  counts: [
    { kind: 'collected', count: row.collectNum },
    { kind: 'comments', count: row.commentNum },
  ],
  publisher: { name: row.nickName, time: row.publishTime },
})

/** A business entity as the server sends it: old records may have no name (`jyztmc`). */
type Nameless<Row extends { jyztmc: string }> = Omit<Row, 'jyztmc'> & { jyztmc?: string | null }

/** Returns the card of a business entity. `kinds` are the entries of the dictionary "经营主体类型". */
export const toEntityCard = (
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
