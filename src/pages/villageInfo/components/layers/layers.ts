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
import { culturePicture } from '../culturePictures'
import { assetPicture, homestayPicture, kindOfPlan, listingPicture, planPicture } from './standIns'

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
  row: Row
}

type Told = Partial<Record<'title' | 'kind' | 'shape' | 'picture' | 'summary', string | null>>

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
}

function layer<Row extends { id: string }>({ ask, read, ...rest }: LayerRules<Row>) {
  const itemOf = (row: Row): LayerItem<Row> => {
    const { title, kind, shape, picture, summary } = read(row)
    return {
      id: row.id,
      title: title ?? '',
      kind: kind ?? '',
      shape: shape ?? '',
      picture: picture ?? '',
      summary: summary ?? '',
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
    read: ({ title, type: kind, mapData: shape, picture, htmlContent: summary }) => ({
      ...{ title, kind, shape, summary },
      picture: picture || culturePicture(kind),
    }),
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
    read: ({ resourseName: title, jypz: kind, gemo: shape, picture, jyxxRemand: summary }) => ({
      ...{ title, kind, shape, summary },
      picture: picture?.split(',')[0] || assetPicture,
    }),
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
    read: ({ name: title, type, mapData: shape, url, introductionText: summary }) => ({
      ...{ title, kind: kindOfPlan(type), shape, summary },
      picture: url || planPicture(kindOfPlan(type)),
    }),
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
    read: ({ xmmc: title, jypz: kind, jzd, bXmtp }) => ({
      ...{ title, kind, shape: listingShape(jzd) },
      picture: bXmtp?.split(',')[0] || listingPicture,
    }),
    drawnOnly: true,
    detail: `${pages}/landOnePic/detail`,
  }),
  5: layer({
    name: '乡村民宿',
    dictionary: '',
    colour: '#67B2FF',
    kindCode: 'dictCode',
    ask: ({ id: villageId }) => getVillageHomestayListApi({ villageId, isUp: 1, ...all }),
    read: ({ title, mapData: shape, picture, htmlContent: summary }) => ({
      ...{ title, shape, summary },
      picture: picture || homestayPicture,
    }),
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

type Coloured = Pick<LayerItem, 'kind'>

/** Of a record's kind; an unknown one has none. */
export const colourOf = (number: LayerNumber, { kind }: Coloured, kinds: LayerKind[]) =>
  layers[number].dictionary
    ? kinds.find(({ value }) => value === kind)?.colour
    : layers[number].colour

/** What the map draws: every record with a shape, in the colour of its kind. */
export function drawingsOf<Item extends Coloured & Pick<LayerItem, 'title' | 'shape'>>(
  number: LayerNumber,
  items: Item[],
  kinds: LayerKind[],
): DrawItem<Item & { typeColor?: string }>[] {
  return items
    .filter(({ shape }) => shape)
    .map((item) => ({
      iData: { ...item, typeColor: colourOf(number, item, kinds) },
      label: item.title,
      mapData: item.shape,
    }))
}
