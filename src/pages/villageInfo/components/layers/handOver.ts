import { getAllDictList } from '@/api/dictionary'
import { getVillageMessageId } from '@/api/villages'
import { navigateTo } from '@/app/pageStack'
import { useVillageStore, type VillageRecord } from '@/store/village'
import type { LayerItem, LayerKind, LayerNumber } from './layers'
import { colourOf, kindsOf, layers } from './layers'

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
export type Handed<Row> = Partial<Row> & VillageOfRecord

/** The record that a map handed to this page; an empty one where the page was opened alone. */
export const handedRecord = <Row>() => ({ ...useVillageStore().onePicDetail }) as Handed<Row>

/** The village, as the place of a record that has none of its own. */
export const placeOfVillage = ({ jd, wd, vallageName: name, address }: VillageOfRecord) => ({
  ...{ jd, wd, name, address },
})

export interface LayerOnShow {
  number: LayerNumber
  village: VillageRecord
  kinds: LayerKind[]
  /** The kind that is shown: a new plan becomes one of it. */
  kind: string
}

function handed({ number, village, kinds }: LayerOnShow, item: LayerItem): Handed<object> {
  const { row, kind } = item
  const { name: vallageName, address, jd, wd } = village
  return {
    ...row,
    ...{ vallageName, address },
    typeColor: colourOf(number, item, kinds),
    ...(number !== 2 && { jd, wd }),
    ...(number === 1 && { typeText: kinds.find(({ value }) => value === kind)?.text ?? '' }),
  }
}

function handOver(record: object) {
  const store = useVillageStore()
  store.setVillageOnePicDetail({ ...record })
  store.setVillageOnePicMapData(null)
}

/** Tells the page which record it is about: a reload in the browser forgets what was handed over. */
const nameOf = ({ village }: LayerOnShow, { id }: LayerItem) => ({ id, villageId: village.id })

export function openDetail(shown: LayerOnShow, item: LayerItem) {
  handOver(handed(shown, item))
  void navigateTo(layers[shown.number].detail, nameOf(shown, item))
}

/** Opens the form: for a new record, or to change one. */
export function openForm(shown: LayerOnShow, item?: LayerItem) {
  const { form } = layers[shown.number]
  if (!form) return
  const { village } = shown
  const store = useVillageStore()
  // The form writes for the current village, and this map may show another one.
  if (store.villageInfo.id !== village.id) {
    store.setVillageInfo(village)
    store.setXzqh(village.dictCode)
  }
  handOver(item ? handed(shown, item) : {})
  void navigateTo(form, {
    ...(shown.number === 3 && { type: shown.kind }),
    ...(item && nameOf(shown, item)),
  })
}

/** Looks up a record among all of its layer, and hands it over as the map did. */
export async function handOverAgain(number: LayerNumber, villageId: string, id: string) {
  const { data: village, ...reply } = await getVillageMessageId(villageId)
  if (!village) return { ...reply, data: null }
  const { dictionary } = layers[number]
  const [dictionaries, { data: items, code }] = await Promise.all([
    dictionary ? getAllDictList([dictionary]) : undefined,
    layers[number].load(village, ''),
  ])
  const item = items.find((found) => found.id === id)
  const kinds = kindsOf(number, dictionaries?.data[dictionary] ?? [])
  if (item) handOver(handed({ number, village, kinds, kind: '' }, item))
  return { code, data: item ?? null }
}
