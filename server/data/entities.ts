import { people } from '../people'
import { dictEntry } from './dictionaries'
import { chance, pick } from './chance'
import { regionByCode } from './regions'
import { addressOf, type Spot, spots } from './spots'

/** The end of an entity's name, with its type. */
const kinds: [ending: string, type: string][] = [
  ['种植专业合作社', '农民专业合作社'],
  ['家庭农场', '家庭农场'],
  ['农机服务队', '其他经营性农业社会化服务组织'],
  ['茶业有限公司', '公司'],
  ['果园', '专业大户'],
]

const surnames = [...'田禾谷麦苗乔桑柳']

export function entity(id: string, jyztmc: string, type: string, spot: Spot, owner?: string) {
  return {
    ...spot,
    id,
    /** Name. */
    jyztmc,
    /** Type. */
    jyztlx: dictEntry('经营主体类型', type).id,
    addr: addressOf(spot),
    image: chance('picture', id) < 0.7 ? `/images/photos/farm-${id}.jpg` : '',
    viewNum: Math.floor(900 * chance('views', id)),
    representative: owner ?? `${pick(surnames, id)}${pick(['丰年', '小禾', '望春'], 'given', id)}`,
    contact: `1380000${String(Math.floor(10_000 * chance('phone', id))).padStart(4, '0')}`,
  }
}

export const typeOf = (name: string) =>
  kinds.find(([ending]) => name.endsWith(ending.slice(-4)))?.[1] ?? '自然人'

/** Those of the sample accounts, once they are certified. */
const owned = people.flatMap(({ entities, realName }) =>
  entities
    .filter(({ shzt }) => shzt === '1')
    .map(({ id, name }, index) => entity(id, name, typeOf(name), spots[index]!, realName)),
)

/** Business entities: maps, the directory and their own pages show the same ones. */
export const entities = [
  ...owned,
  ...spots.map((spot, index) => {
    const id = String(1760000000000001000n + BigInt(index))
    const [ending, type] = pick(kinds, id)
    return entity(id, regionByCode(spot.regionCode)!.name + ending, type, spot)
  }),
]

export type SampleEntity = (typeof entities)[number]
