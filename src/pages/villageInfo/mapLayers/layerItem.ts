import type { ApiReply } from '@/api/client/request'
import type { VillageListing } from '@/api/village/villageLayerCalls'
import type { Route } from '@/app/featurePackage'
import type { VillageRecord } from '@/store/useVillageStore'

/** A record of any layer, in the form that the map and the lists use. */
export interface LayerItem<Row = object> {
  id: string
  /** Searched, and used as the label on the map. */
  title: string
  /** Code of its kind. */
  kind: string
  /** JSON text of a GeoJSON FeatureCollection; empty where nothing was drawn. */
  shape: string
  /** URL of its photo, or of a default picture. */
  picture: string
  /** Description, rich text. Lists show its beginning. */
  summary: string
  /** Only for a listing: its land and price are shown instead of a summary. */
  listing?: VillageListing
  row: Row
}

type LayerFields = Partial<
  Record<'title' | 'kind' | 'shape' | 'picture' | 'summary', string | null>
> &
  Pick<LayerItem, 'listing'>

/** Default texts of a map about its records. */
export const defaultLabels = {
  search: '搜索',
  empty: '暂无一张图信息',
  question: '确定删除此信息吗？',
  deleted: '信息已删除',
}

interface LayerRules<Row> {
  name: string
  /** Dictionary of its kinds; empty for homestays, which have none. */
  dictionary: string
  /** Colour for kinds that have none of their own. */
  colour: string
  /** Field of the kind's dictionary entry that requests filter by. */
  kindCode: 'dictCode' | 'value'
  ask: (
    village: Pick<VillageRecord, 'id' | 'dictCode'>,
    kind: string,
  ) => Promise<ApiReply<{ rows?: Row[] | null } | Row[] | null>>
  read: (row: Row) => LayerFields
  /** Records without a shape are left out altogether. */
  drawnOnly?: boolean
  detail: Route
  /** Missing for listings, which can't be changed here. */
  form?: Route
  remove?: (id: string) => Promise<ApiReply>
  /** Texts on the layer's own map. */
  words?: Partial<typeof defaultLabels>
  /** Whether a link to the map of all layers may choose the kind that is shown first. */
  linkedByKind?: boolean
  /** Whether its records have their own position; others get that of the village. */
  keepsPlace?: boolean
  /** Whether the record's pages receive the name of its kind. */
  handsKindName?: boolean
  /** Whether its form saves records under the kind that is shown. */
  madeOfShownKind?: boolean
  /**
   * On the layer's own map: clears the search text after each load, and shows no "empty" message when a search finds
   * nothing.
   */
  searchPasses?: boolean
}

export function defineLayer<Row extends { id: string }>({ ask, read, ...rest }: LayerRules<Row>) {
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
    /** Loads all records of one kind in a single response, because the map shows them together. */
    async load(...asked: Parameters<typeof ask>) {
      const { data, ...reply } = await ask(...asked)
      const rows = (Array.isArray(data) ? data : data?.rows) ?? []
      const items = rows.map(itemOf)
      return { ...reply, data: rest.drawnOnly ? items.filter(({ shape }) => shape) : items }
    },
  }
}
