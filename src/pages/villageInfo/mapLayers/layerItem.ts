import type { ApiReply } from '@/api/client/request'
import type { VillageListing } from '@/api/village/villageLayerCalls'
import type { Route } from '@/app/featurePackage'
import type { VillageRecord } from '@/store/useVillageStore'

/** A record of any layer, as the map and the lists find it. */
export interface LayerItem<Row = object> {
  id: string
  /** Searched, and written on the shape. */
  title: string
  /** Code of its kind. */
  kind: string
  /** JSON text of a GeoJSON FeatureCollection; empty where nothing was drawn. */
  shape: string
  /** Address of its photo, or of what stands for one. */
  picture: string
  /** First words about it, rich text. */
  summary: string
  /** Only of a listing, whose land and price are told in place of a summary. */
  listing?: VillageListing
  row: Row
}

type Told = Partial<Record<'title' | 'kind' | 'shape' | 'picture' | 'summary', string | null>> &
  Pick<LayerItem, 'listing'>

/** How a map speaks of its records. */
export const generalWords = {
  search: '搜索',
  empty: '暂无一张图信息',
  question: '确定删除此信息吗？',
  deleted: '信息已删除',
}

interface LayerRules<Row> {
  name: string
  /** Dictionary of its kinds; homestays have none. */
  dictionary: string
  /** Of a kind that tells no colour of its own. */
  colour: string
  /** What calls filter by. */
  kindCode: 'dictCode' | 'value'
  ask: (
    village: Pick<VillageRecord, 'id' | 'dictCode'>,
    kind: string,
  ) => Promise<ApiReply<{ rows?: Row[] | null } | Row[] | null>>
  read: (row: Row) => Told
  /** Records without a shape are left out altogether. */
  drawnOnly?: boolean
  detail: Route
  /** Nobody changes a listing here. */
  form?: Route
  remove?: (id: string) => Promise<ApiReply>
  /** On a map of its own. */
  words?: Partial<typeof generalWords>
  /** A link to the map of all layers may name the kind that is shown first. */
  linkedByKind?: boolean
  /** Its records know where they lie; others take the village's place. */
  keepsPlace?: boolean
  /** Its form is told the name of the record's kind. */
  handsKindName?: boolean
  /** Its form makes records of the kind that is shown. */
  madeOfShownKind?: boolean
  /** On a map of its own a search lasts until the next load, and leaves the map the screen when nothing is found. */
  searchPasses?: boolean
}

export function layer<Row extends { id: string }>({ ask, read, ...rest }: LayerRules<Row>) {
  const itemOf = (row: Row): LayerItem<Row> => {
    const { title, kind, shape, picture, summary, listing } = read(row)
    return {
      id: row.id,
      title: title ?? '',
      kind: kind ?? '',
      shape: shape ?? '',
      picture: picture ?? '',
      summary: summary ?? '',
      listing,
      row,
    }
  }
  return {
    ...rest,
    /** All records of one kind. The map shows them together, so they come in one reply. */
    async load(...asked: Parameters<typeof ask>) {
      const { data, ...reply } = await ask(...asked)
      const rows = (Array.isArray(data) ? data : data?.rows) ?? []
      const items = rows.map(itemOf)
      return { ...reply, data: rest.drawnOnly ? items.filter(({ shape }) => shape) : items }
    },
  }
}
