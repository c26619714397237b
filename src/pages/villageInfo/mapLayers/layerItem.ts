import type { ApiReply } from '@/api/client/request'
import type { VillageListing } from '@/api/village/villageLayerCalls'
import type { Route } from '@/app/featurePackage'
import type { VillageRecord } from '@/store/useVillageStore'

/** A record of any layer, in the form that the map and the lists use. */
export interface LayerItem<Row = object> {
  id: string
  /** Text to search, also the label on the map. */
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
  /** Dictionary of the kinds; empty for homestays, which have none. */
  dictionary: string
  /** Default colour for kinds without their own. */
  colour: string
  /** Dictionary entry field whose value requests send as the kind. */
  kindFilterField: 'dictCode' | 'value'
  fetchRecords: (
    village: Pick<VillageRecord, 'id' | 'dictCode'>,
    kind: string,
  ) => Promise<ApiReply<{ rows?: Row[] | null } | Row[] | null>>
  readFields: (row: Row) => LayerFields
  /** Excludes records without a shape entirely. */
  requiresShape?: boolean
  detail: Route
  /** Missing for listings, which can't be changed here. */
  form?: Route
  remove?: (id: string) => Promise<ApiReply>
  /** Texts on the layer's own map. */
  labels?: Partial<typeof defaultLabels>
  /** Whether a link to the map of all layers may choose the kind that is shown first. */
  acceptsKindInLink?: boolean
  /** Whether records have their own position; if not, the village's is used. */
  hasOwnPosition?: boolean
  /** Whether the record's pages receive the name of its kind. */
  passesKindName?: boolean
  /** Whether the form saves records under the map's current kind. */
  savesShownKind?: boolean
  /**
   * On the layer's own map: clears the search text after each load, and shows no "empty" message when a search finds
   * nothing.
   */
  searchPasses?: boolean
}

export function defineLayer<Row extends { id: string }>({
  fetchRecords,
  readFields,
  ...rest
}: LayerRules<Row>) {
  const itemOf = (row: Row): LayerItem<Row> => {
    const { title, kind, shape, picture, summary, listing } = readFields(row)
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
    async load(...asked: Parameters<typeof fetchRecords>) {
      const { data, ...reply } = await fetchRecords(...asked)
      const rows = (Array.isArray(data) ? data : data?.rows) ?? []
      const items = rows.map(itemOf)
      return { ...reply, data: rest.requiresShape ? items.filter(({ shape }) => shape) : items }
    },
  }
}
