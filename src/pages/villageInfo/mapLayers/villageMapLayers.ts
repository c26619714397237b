import type { DictItem } from '@/api/platform/dictionary'
import {
  getVillageAssets,
  getVillageCultures,
  getVillageHomestays,
  getVillageListings,
  getVillagePlans,
  publishedListingFilter,
  removeVillageAsset,
  removeVillageCulture,
  removeVillageHomestay,
  removeVillagePlan,
} from '@/api/village/villageLayerCalls'
import type { MapDrawing } from '@/components/place/map/feature/mapDrawing'
import { layerColours } from '@/styles/drawnColours'
import { parseOutlineRings } from '@/utils/parseOutlineRings'
import { getFirstUrl } from '@/utils/storedUrls'
import { getCulturePicture } from '../culture/culturePictures'
import { stringifyShape } from '../mapRecords/layerFormShape'
import {
  assetPicture,
  getPlanPicture,
  homestayPicture,
  kindOfPlan,
  listingPicture,
} from './layerDefaultPictures'
import { defineLayer, type LayerItem } from './layerItem'

const singlePage = { pageNum: 1, pageSize: 999 }

/** Converts a listing's border from the format of trading records to GeoJSON. */
export function toListingShape(border: string | null | undefined) {
  const coordinates = parseOutlineRings(border ?? '')
  if (!coordinates.length) return ''
  // Each ring is a separate piece of land, not a hole in the previous one.
  const features = coordinates.map((ring) => ({
    type: 'Feature',
    properties: { area: 0, type: 'Polygon' },
    geometry: { type: 'Polygon', coordinates: [ring] },
  }))
  return JSON.stringify({ type: 'FeatureCollection', features })
}

/**
 * The layers of a village's map and their settings, in the order of the map's tabs. `sights` are the culture and
 * tourism records.
 */
export const layers = {
  sights: defineLayer({
    name: '乡村文旅',
    dictionary: '乡村文旅类型',
    colour: layerColours.sights,
    kindCodeField: 'dictCode',
    fetchRecords: ({ id: villageId }, type) =>
      getVillageCultures({ villageId, type, isUp: 1, ...singlePage }),
    readFields: ({ title, type: kind, mapData: shape, picture, htmlContent: summary }) => ({
      title,
      kind,
      shape,
      picture: picture || getCulturePicture(kind),
      summary,
    }),
    detail: '/pages/villageInfo/villageOnePic/travelOnePic/detail',
    form: '/pages/villageInfo/villageOnePic/travelOnePic/form',
    remove: removeVillageCulture,
    mapTexts: {
      searchPlaceholder: '搜索文旅信息',
      emptyText: '暂无文旅信息',
      deleteQuestion: '确定删除此文旅信息吗？',
      deletedText: '文旅信息已删除',
    },
    passesKindName: true,
  }),
  assets: defineLayer({
    name: '资产资源',
    dictionary: '产权资源品种',
    colour: layerColours.assets,
    kindCodeField: 'dictCode',
    fetchRecords: ({ dictCode: xzqh }, jypz) =>
      getVillageAssets({ xzqh, jypz, size: singlePage.pageSize, shzt: 1 }),
    readFields: ({ resourseName: title, jypz: kind, gemo, picture, jyxxRemand: summary }) => ({
      title,
      kind,
      shape: stringifyShape(gemo),
      picture: getFirstUrl(picture) || assetPicture,
      summary,
    }),
    detail: '/pages/villageInfo/villageOnePic/propertyOnePic/detail',
    form: '/pages/villageInfo/villageOnePic/propertyOnePic/form',
    remove: removeVillageAsset,
    mapTexts: {
      searchPlaceholder: '搜索资产资源信息',
      emptyText: '暂无资源信息',
      deleteQuestion: '确定删除此资源信息吗？',
      deletedText: '资源已删除',
    },
    acceptsKindInLink: true,
    hasOwnPosition: true,
  }),
  plans: defineLayer({
    name: '本村规划',
    dictionary: '本村规划类型',
    colour: layerColours.plans,
    kindCodeField: 'dictCode',
    fetchRecords: ({ id: villageId }, type) => getVillagePlans({ villageId, type, isShow: 1 }),
    readFields: ({ name: title, type, mapData: shape, url, introductionText: summary }) => ({
      title,
      kind: kindOfPlan(type),
      shape,
      picture: url || getPlanPicture(kindOfPlan(type)),
      summary,
    }),
    detail: '/pages/villageInfo/villageOnePic/planOnePic/detail',
    form: '/pages/villageInfo/villageOnePic/planOnePic/form',
    remove: removeVillagePlan,
    mapTexts: {
      searchPlaceholder: '搜索规划信息',
      emptyText: '暂无规划信息',
      deleteQuestion: '确定删除此规划信息吗？',
      deletedText: '规划已删除',
    },
    acceptsKindInLink: true,
    passesShownKind: true,
    clearsSearchOnLoad: true,
  }),
  listings: defineLayer({
    name: '产权交易',
    dictionary: '品种',
    colour: layerColours.listings,
    kindCodeField: 'value',
    fetchRecords: ({ dictCode: xzqh }, jypz) =>
      getVillageListings({
        ...publishedListingFilter,
        ...singlePage,
        orderlx: 1,
        orderRole: 1,
        xzqh,
        jypz,
      }),
    readFields: (listing) => ({
      title: listing.xmmc,
      kind: listing.jypz,
      shape: toListingShape(listing.jzd),
      picture: getFirstUrl(listing.bXmtp) || listingPicture,
      listing,
    }),
    requiresShape: true,
    detail: '/pages/villageInfo/villageOnePic/landOnePic/detail',
    mapTexts: { searchPlaceholder: '搜索产权信息', emptyText: '暂无产权信息' },
  }),
  homestays: defineLayer({
    name: '乡村民宿',
    dictionary: '',
    colour: layerColours.homestays,
    kindCodeField: 'dictCode',
    fetchRecords: ({ id: villageId }) => getVillageHomestays({ villageId, isUp: 1, ...singlePage }),
    readFields: ({ title, mapData: shape, picture, htmlContent: summary }) => ({
      title,
      shape,
      picture: picture || homestayPicture,
      summary,
    }),
    detail: '/pages/villageInfo/villageOnePic/homestayOnePic/detail',
    form: '/pages/villageInfo/villageOnePic/homestayOnePic/form',
    remove: removeVillageHomestay,
  }),
}

export type LayerName = keyof typeof layers

export interface LayerKind {
  text: string
  value: string
  colour: string
}

/**
 * Converts dictionary entries to the kinds of a layer. The colour is the part of `dictDesc` before the first "&", or
 * else the layer's colour.
 */
export function kindsOf(layer: LayerName, entries: DictItem[]): LayerKind[] {
  const { kindCodeField, colour } = layers[layer]
  return entries.map((entry) => ({
    text: entry.label,
    value: entry[kindCodeField] ?? '',
    colour: entry.dictDesc?.split('&')[0] || colour,
  }))
}

type ItemWithKind = Pick<LayerItem, 'kind'>

/** Returns the colour of a record's kind; undefined for an unknown kind. All homestays have the same colour. */
export const colourOf = (layer: LayerName, { kind }: ItemWithKind, kinds: LayerKind[]) =>
  layers[layer].dictionary
    ? kinds.find(({ value }) => value === kind)?.colour
    : layers[layer].colour

/** Returns the drawings for the map: every record with a shape, in the colour of its kind. */
export function drawingsOf<Item extends ItemWithKind & Pick<LayerItem, 'title' | 'shape'>>(
  layer: LayerName,
  items: Item[],
  kinds: LayerKind[],
): MapDrawing<Item>[] {
  return items
    .filter(({ shape }) => shape)
    .map((item) => ({
      item,
      label: item.title,
      shape: item.shape,
      colour: colourOf(layer, item, kinds),
    }))
}
