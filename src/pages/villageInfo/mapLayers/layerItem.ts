import type { ApiReply } from '@/api/client/request'
import type { VillageListing } from '@/api/village/villageLayerCalls'
import type { Route } from '@/app/featurePackage'
import type { VillageRecord } from '@/store/useVillageStore'

/** A record of any layer, with the same fields for all layers. The map and the lists use it. */
export interface LayerItem<Row = object> {
  id: string
  /** The text that a search looks in; also the label on the map. */
  title: string
  /** Code of the record's kind. */
  kind: string
  /** JSON text of a GeoJSON FeatureCollection; empty if the record has no shape. */
  shape: string
  /** URL of the record's photo, or of a default picture. */
  picture: string
  /** Description as rich text. Lists show its beginning. */
  summary: string
  /** Only for a listing: lists show its land type, area and price instead of a summary. */
  listing?: VillageListing
  /** The record as sent by the server. */
  row: Row
}

type LayerFields = Partial<
  Record<'title' | 'kind' | 'shape' | 'picture' | 'summary', string | null>
> &
  Pick<LayerItem, 'listing'>

/** Default texts of a village's map. A layer's `mapTexts` override them. */
export const defaultMapTexts = {
  searchPlaceholder: '搜索',
  emptyText: '暂无一张图信息',
  deleteQuestion: '确定删除此信息吗？',
  deletedText: '信息已删除',
}

interface LayerSettings<Row> {
  name: string
  /** Name of the dictionary that lists the kinds; empty for homestays, which have none. */
  dictionary: string
  /** Colour of kinds whose dictionary entry contains none; for homestays, the colour of all records. */
  colour: string
  /** Field of a dictionary entry that holds the kind's code, as in requests and records. */
  kindCodeField: 'dictCode' | 'value'
  fetchRecords: (
    village: Pick<VillageRecord, 'id' | 'dictCode'>,
    kind: string,
  ) => Promise<ApiReply<{ rows?: Row[] | null } | Row[] | null>>
  readFields: (row: Row) => LayerFields
  /** Leaves out records without a shape, in the list too. */
  requiresShape?: boolean
  /** Route of the detail page. */
  detail: Route
  /** Route of the form; missing for listings, which can't be changed here. */
  form?: Route
  remove?: (id: string) => Promise<ApiReply>
  /** Texts on the map that shows only this layer. */
  mapTexts?: Partial<typeof defaultMapTexts>
  /** Whether a link to the map of all layers may select the kind that is shown first. */
  acceptsKindInLink?: boolean
  /** Whether records have their own position. Other records get the village's position. */
  hasOwnPosition?: boolean
  /** Whether the record's pages receive the name of its kind. */
  passesKindName?: boolean
  /** Whether the form receives the kind that the map shows, and saves records under it. */
  passesShownKind?: boolean
  /**
   * On the map that shows only this layer: clears the search text after each load, and shows no "empty" notice if a
   * search finds nothing.
   */
  clearsSearchOnLoad?: boolean
}

export function defineLayer<Row extends { id: string }>({
  fetchRecords,
  readFields,
  ...rest
}: LayerSettings<Row>) {
  const toItem = (row: Row): LayerItem<Row> => {
    const { title, kind, shape, picture, summary, listing } = readFields(row)
    return {
      id: row.id,
      title: title ?? '',
      kind: String(kind ?? ''),
      shape: shape ?? '',
      picture: picture ?? '',
      summary: summary ?? '',
      listing,
      row,
    }
  }
  return {
    ...rest,
    /** Loads the records of a kind with a single request, because the map shows them together. */
    async load(...args: Parameters<typeof fetchRecords>) {
      const { data, ...reply } = await fetchRecords(...args)
      const rows = (Array.isArray(data) ? data : data?.rows) ?? []
      const items = rows.map(toItem)
      return { ...reply, data: rest.requiresShape ? items.filter(({ shape }) => shape) : items }
    },
  }
}
