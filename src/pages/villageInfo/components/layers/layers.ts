import type { DictItem } from '@/api/dictionary'
import type { ApiReply } from '@/api/request'
import {
  getTravelListApi,
  getVillageHomestayListApi,
  getVillagePlanPagesApi,
  getVillagePropertyData,
  getVillagePropertyListApi,
  openListings,
  removeVillageCulture,
  removeVillageHomestay,
  removeVillagePlan,
  removeVillageProverty,
} from '@/api/villageLayers'
import type { Route } from '@/app/routes'
import type { DrawItem } from '@/components/map/feature/featureMaps'
import type { VillageRecord } from '@/store/village'
import { boundaryRings } from '@/utils/boundaryRings'

/** A record of any layer, as the map and the lists find it. */
export interface LayerItem<Row = object> {
  id: string
  /** Searched, and written on the shape. */
  title: string
  /** Code of its kind. */
  kind: string
  /** JSON text of a GeoJSON FeatureCollection; empty where nothing was drawn. */
  shape: string
  row: Row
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
  read: (row: Row) => { title?: string | null; kind?: string | null; shape?: string | null }
  detail: Route
  /** Nobody changes a listing here. */
  form?: Route
  remove?: (id: string) => Promise<ApiReply>
}

function layer<Row extends { id: string }>({ ask, read, ...rest }: LayerRules<Row>) {
  const itemOf = (row: Row): LayerItem<Row> => {
    const { title, kind, shape } = read(row)
    return { id: row.id, title: title ?? '', kind: kind ?? '', shape: shape ?? '', row }
  }
  return {
    ...rest,
    /** All records of one kind. The map shows them together, so they come in one reply. */
    async load(...asked: Parameters<typeof ask>) {
      const { data, ...reply } = await ask(...asked)
      const rows = (Array.isArray(data) ? data : data?.rows) ?? []
      return { ...reply, data: rows.map(itemOf) }
    },
  }
}

const all = { pageNum: 1, pageSize: 999 }
const pages = '/pages/villageInfo/villageOnePic'

/** A listing's border is kept in a writing of its own. */
export function listingShape(border: string | null | undefined) {
  const coordinates = boundaryRings(border ?? '')
  if (!coordinates.length) return ''
  // Each ring is a piece of land, not a hole in the one before.
  const features = coordinates.map((ring) => ({
    type: 'Feature',
    properties: { area: 0, type: 'Polygon' },
    geometry: { type: 'Polygon', coordinates: [ring] },
  }))
  return JSON.stringify({ type: 'FeatureCollection', features })
}

/** The layers of a village's map, by the `picType` of its page. */
export const layers = {
  1: layer({
    name: '乡村文旅',
    dictionary: '乡村文旅类型',
    colour: '#37AC54',
    kindCode: 'dictCode',
    ask: ({ id: villageId }, type) => getTravelListApi({ villageId, type, isUp: 1, ...all }),
    read: ({ title, type: kind, mapData: shape }) => ({ title, kind, shape }),
    detail: `${pages}/travelOnePic/detail`,
    form: `${pages}/travelOnePic/form`,
    remove: removeVillageCulture,
  }),
  2: layer({
    name: '资产资源',
    dictionary: '产权资源品种',
    colour: '#0B71BC',
    kindCode: 'dictCode',
    ask: ({ dictCode: xzqh }, jypz) =>
      getVillagePropertyListApi({ xzqh, jypz, size: all.pageSize, shzt: 1 }),
    read: ({ resourseName: title, jypz: kind, gemo: shape }) => ({ title, kind, shape }),
    detail: `${pages}/propertyOnePic/detail`,
    form: `${pages}/propertyOnePic/form`,
    remove: removeVillageProverty,
  }),
  3: layer({
    name: '本村规划',
    dictionary: '本村规划类型',
    colour: '#BEA01A',
    kindCode: 'dictCode',
    ask: ({ id: villageId }, type) => getVillagePlanPagesApi({ villageId, type, isShow: 1 }),
    read: ({ name: title, type, mapData: shape }) => ({ title, kind: type?.split(',')[1], shape }),
    detail: `${pages}/planOnePic/detail`,
    form: `${pages}/planOnePic/form`,
    remove: removeVillagePlan,
  }),
  4: layer({
    name: '产权交易',
    dictionary: '品种',
    colour: '#CA171D',
    kindCode: 'value',
    ask: ({ dictCode: xzqh }, jypz) =>
      getVillagePropertyData({ ...openListings, ...all, orderlx: 1, orderRole: 1, xzqh, jypz }),
    read: ({ xmmc: title, jypz: kind, jzd }) => ({ title, kind, shape: listingShape(jzd) }),
    detail: `${pages}/landOnePic/detail`,
  }),
  5: layer({
    name: '乡村民宿',
    dictionary: '',
    colour: '#67B2FF',
    kindCode: 'dictCode',
    ask: ({ id: villageId }) => getVillageHomestayListApi({ villageId, isUp: 1, ...all }),
    read: ({ title, mapData: shape }) => ({ title, shape }),
    detail: `${pages}/homestayOnePic/detail`,
    form: `${pages}/homestayOnePic/form`,
    remove: removeVillageHomestay,
  }),
}

export type LayerNumber = keyof typeof layers

export interface LayerKind {
  text: string
  value: string
  colour: string
}

/** The kinds of a layer from its dictionary, where a colour stands before the first "&". */
export function kindsOf(number: LayerNumber, entries: DictItem[]): LayerKind[] {
  const { kindCode, colour } = layers[number]
  return entries.map((entry) => ({
    text: entry.label,
    value: entry[kindCode] ?? '',
    colour: entry.dictDesc?.split('&')[0] || colour,
  }))
}

/** What the map draws: every record with a shape, in the colour of its kind. */
export function drawingsOf<Item extends LayerItem>(
  number: LayerNumber,
  items: Item[],
  kinds: LayerKind[],
): DrawItem<Item & { typeColor?: string }>[] {
  const colourOf = (item: Item) =>
    layers[number].dictionary
      ? kinds.find(({ value }) => value === item.kind)?.colour
      : layers[number].colour
  return items
    .filter(({ shape }) => shape)
    .map((item) => ({
      iData: { ...item, typeColor: colourOf(item) },
      label: item.title,
      mapData: item.shape,
    }))
}
