import { getDictionary } from '@/api/platform/dictionary'
import { getVillage } from '@/api/village/villageCalls'
import { navigateTo } from '@/app/pageStack'
import { useVillageStore, type VillageRecord } from '@/store/useVillageStore'
import type { LayerItem } from '../mapLayers/layerItem'
import {
  colourOf,
  kindsOf,
  type LayerKind,
  type LayerName,
  layers,
} from '../mapLayers/villageMapLayers'

/** Fields that a map adds to a record for the next page. `vallageName` is misspelled on purpose. */
interface VillageOfRecord {
  vallageName?: string
  address?: string | null
  /** The village's position; only assets have their own. */
  jd?: number | string | null
  wd?: number | string | null
  /** Colour of its kind on the map. */
  typeColor?: string
  /** Name of a sight's kind. */
  typeText?: string | null
}
type PassedRecord<Row> = Partial<Row> & VillageOfRecord

/** Returns the record that a map has passed to this page; an empty one if the page was opened directly. */
export const getPassedRecord = <Row>() =>
  ({ ...useVillageStore().onePicDetail }) as PassedRecord<Row>

/** Returns the village's place, for records that have none of their own. */
export const placeOfVillage = ({ jd, wd, vallageName, address }: VillageOfRecord) => ({
  jd,
  wd,
  name: vallageName,
  address,
})

interface LayerOnShow {
  layer: LayerName
  village: VillageRecord
  kinds: LayerKind[]
  /** The kind that is shown. */
  kind: string
}

function buildRecord(
  { layer, village, kinds }: LayerOnShow,
  item: LayerItem,
): PassedRecord<object> {
  const { hasOwnPosition, passesKindName } = layers[layer]
  const kind = kinds.find(({ value }) => value === item.kind)
  return {
    ...item.row,
    vallageName: village.name,
    address: village.address,
    typeColor: colourOf(layer, item, kinds),
    ...(!hasOwnPosition && { jd: village.jd, wd: village.wd }),
    ...(passesKindName && { typeText: kind?.text ?? '' }),
  }
}

function storeRecord(record: object) {
  const store = useVillageStore()
  store.setVillageOnePicDetail({ ...record })
  store.setVillageOnePicMapData(null)
}

/** Returns the query that identifies the record, because a browser reload clears the store. */
const recordQuery = ({ village }: LayerOnShow, item?: LayerItem) => ({
  id: item?.id,
  villageId: village.id,
})

export function openDetail(shown: LayerOnShow, item: LayerItem) {
  storeRecord(buildRecord(shown, item))
  void navigateTo(layers[shown.layer].detail, recordQuery(shown, item))
}

/** Opens the form: for a new record, or to change one. */
export function openForm(shown: LayerOnShow, item?: LayerItem) {
  const { form, savesShownKind } = layers[shown.layer]
  if (!form) return
  storeRecord(item ? buildRecord(shown, item) : {})
  void navigateTo(form, {
    ...(savesShownKind && { type: shown.kind }),
    ...recordQuery(shown, item),
  })
}

/** Finds a record among all records of its layer, and puts it into the store as the map did. */
export async function reloadRecord(layer: LayerName, villageId: string, id: string) {
  const { data: village, ...reply } = await getVillage(villageId)
  if (!village) return { ...reply, data: null }
  const { dictionary } = layers[layer]
  const [entries, { data: items, code }] = await Promise.all([
    dictionary ? getDictionary(dictionary) : undefined,
    layers[layer].load(village, ''),
  ])
  const item = items.find((found) => found.id === id)
  const kinds = kindsOf(layer, entries?.data ?? [])
  if (item) storeRecord(buildRecord({ layer, village, kinds, kind: '' }, item))
  return { code, data: item ?? null }
}
