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

/** What a map adds to a record for the page that it opens. The odd spelling is an old one. */
interface VillageOfRecord {
  vallageName?: string
  address?: string | null
  /** The village's place. Only an asset keeps its own. */
  jd?: number | string | null
  wd?: number | string | null
  /** Colour of its kind on the map. */
  typeColor?: string
  /** Name of a culture record's kind. */
  typeText?: string | null
}
type Handed<Row> = Partial<Row> & VillageOfRecord

/** The record that a map handed to this page; an empty one where the page was opened alone. */
export const handedRecord = <Row>() => ({ ...useVillageStore().onePicDetail }) as Handed<Row>

/** The village, as the place of a record that has none of its own. */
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

function handed({ layer, village, kinds }: LayerOnShow, item: LayerItem): Handed<object> {
  const { keepsPlace, handsKindName } = layers[layer]
  const kind = kinds.find(({ value }) => value === item.kind)
  return {
    ...item.row,
    vallageName: village.name,
    address: village.address,
    typeColor: colourOf(layer, item, kinds),
    ...(!keepsPlace && { jd: village.jd, wd: village.wd }),
    ...(handsKindName && { typeText: kind?.text ?? '' }),
  }
}

function handOver(record: object) {
  const store = useVillageStore()
  store.setVillageOnePicDetail({ ...record })
  store.setVillageOnePicMapData(null)
}

/** Tells the page which record it is about: a reload in the browser forgets what was handed over. */
const nameOf = ({ village }: LayerOnShow, item?: LayerItem) => ({
  id: item?.id,
  villageId: village.id,
})

export function openDetail(shown: LayerOnShow, item: LayerItem) {
  handOver(handed(shown, item))
  void navigateTo(layers[shown.layer].detail, nameOf(shown, item))
}

/** Opens the form: for a new record, or to change one. */
export function openForm(shown: LayerOnShow, item?: LayerItem) {
  const { form, madeOfShownKind } = layers[shown.layer]
  if (!form) return
  handOver(item ? handed(shown, item) : {})
  void navigateTo(form, {
    ...(madeOfShownKind && { type: shown.kind }),
    ...nameOf(shown, item),
  })
}

/** Looks up a record among all of its layer, and hands it over as the map did. */
export async function handOverAgain(layer: LayerName, villageId: string, id: string) {
  const { data: village, ...reply } = await getVillage(villageId)
  if (!village) return { ...reply, data: null }
  const { dictionary } = layers[layer]
  const [entries, { data: items, code }] = await Promise.all([
    dictionary ? getDictionary(dictionary) : undefined,
    layers[layer].load(village, ''),
  ])
  const item = items.find((found) => found.id === id)
  const kinds = kindsOf(layer, entries?.data ?? [])
  if (item) handOver(handed({ layer, village, kinds, kind: '' }, item))
  return { code, data: item ?? null }
}
