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

/**
 * Fields that the map adds to a record before it opens a page. The misspelt `vallageName` mustn't be renamed: code
 * outside the app reads the store.
 */
interface AddedFields {
  vallageName?: string
  address?: string | null
  /** The village's position. Assets keep their own. */
  jd?: number | string | null
  wd?: number | string | null
  /** Colour of the record's kind on the map. */
  typeColor?: string
  /** Name of the record's kind, only for culture records. */
  typeText?: string | null
}
type PassedRecord<Row> = Partial<Row> & AddedFields

/** Returns the record that the map has passed to this page. It is empty in a form for a new record. */
export const getPassedRecord = <Row>() =>
  ({ ...useVillageStore().onePicDetail }) as PassedRecord<Row>

/** Returns the place of a record's village, for records that have no place of their own. */
export const getVillagePlace = ({ jd, wd, vallageName, address }: AddedFields) => ({
  jd,
  wd,
  name: vallageName,
  address,
})

/** State of a village's map when it opens another page. */
interface CurrentLayer {
  layer: LayerName
  village: VillageRecord
  kinds: LayerKind[]
  /** Code of the kind that the map shows. */
  kind: string
}

function buildRecord(
  { layer, village, kinds }: CurrentLayer,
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

/** Returns the query from which the next page can load the record again: a browser reload removes it from the store. */
const getRecordQuery = ({ village }: CurrentLayer, item?: LayerItem) => ({
  id: item?.id,
  villageId: village.id,
})

export function openDetail(currentLayer: CurrentLayer, item: LayerItem) {
  storeRecord(buildRecord(currentLayer, item))
  void navigateTo(layers[currentLayer.layer].detail, getRecordQuery(currentLayer, item))
}

/** Opens the form to change `item`; without `item`, to add a record. */
export function openForm(currentLayer: CurrentLayer, item?: LayerItem) {
  const { form, passesShownKind } = layers[currentLayer.layer]
  if (!form) return
  storeRecord(item ? buildRecord(currentLayer, item) : {})
  void navigateTo(form, {
    ...(passesShownKind && { type: currentLayer.kind }),
    ...getRecordQuery(currentLayer, item),
  })
}

/** Loads a record again, whatever its kind is now. There is no call for a single record. */
async function loadItem(layer: LayerName, village: VillageRecord, id: string) {
  const { data: items, ...reply } = await layers[layer].load(village, '')
  return { ...reply, data: items.find((item) => item.id === id) }
}

/** Finds a record among all records of its layer and puts it into the store, as the map does before it opens a page. */
export async function reloadRecord(layer: LayerName, villageId: string, id: string) {
  const { data: village, ...reply } = await getVillage(villageId)
  if (!village) return { ...reply, data: null }
  const { dictionary } = layers[layer]
  const [entries, { data: item, code }] = await Promise.all([
    dictionary ? getDictionary(dictionary) : undefined,
    loadItem(layer, village, id),
  ])
  const kinds = kindsOf(layer, entries?.data ?? [])
  if (item) storeRecord(buildRecord({ layer, village, kinds, kind: '' }, item))
  return { code, data: item ?? null }
}
