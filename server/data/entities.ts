import { gcj02ToWgs84 } from '../../src/utils/coordinates'
import { people } from '../core/people'
import { getFileUrl } from '../core/storedFiles'
import { findDictEntry } from './dictionaries'
import { positionOf, regionByCode, sampleVillage } from './regionsSamples'
import { pick, randomBetween, seededRandom } from './seededRandom'
import { addressOf, type Spot, spotFilters, spots } from './spots'

/** Endings of entity names, each with the type of entity that it stands for. */
const entityKinds: [ending: string, type: string][] = [
  ['种植专业合作社', '农民专业合作社'],
  ['家庭农场', '家庭农场'],
  ['农机服务队', '其他经营性农业社会化服务组织'],
  ['茶业有限公司', '公司'],
  ['果园', '专业大户'],
]

/** Part of an entity's name, to distinguish entities of the same type in a village. */
const brandNames = '禾丰 春晓 金穗 云溪 绿野 稻香 清泉 兴农 山里红 望春 八亩 青石'.split(' ')

const surnames = [...'田禾谷麦苗乔桑柳']

export function createEntity(id: string, jyztmc: string, type: string, spot: Spot, owner?: string) {
  return {
    ...spot,
    id,
    /** Name. */
    jyztmc,
    /** Id of the type. */
    jyztlx: findDictEntry('经营主体类型', type).id,
    addr: addressOf(spot),
    image: seededRandom('picture', id) < 0.7 ? getFileUrl(`photos/farm-${id}.jpg`) : '',
    viewNum: Math.floor(900 * seededRandom('views', id)),
    representative: owner ?? `${pick(surnames, id)}${pick(['丰年', '小禾', '望春'], 'given', id)}`,
    contact: `1380000${String(Math.floor(10_000 * seededRandom('phone', id))).padStart(4, '0')}`,
  }
}

export const entityTypeOf = (name: string) =>
  entityKinds.find(([ending]) => name.endsWith(ending.slice(-4)))?.[1] ?? '自然人'

/**
 * Returns a position near the centre of a region, for the entity with this id. If the sample data lacks the region, the
 * position is in the sample village.
 */
export function createSpotIn(regionCode: string, id: string): Spot {
  const [east, north] = positionOf(regionByCode(regionCode) ?? sampleVillage)
  const addJitter = (coordinate: number) =>
    Number((coordinate + randomBetween(-0.01, 0.01, 'home', id, coordinate)).toFixed(6))
  return { jd: addJitter(east), wd: addJitter(north), regionCode }
}

/** Certified entities of the sample accounts, in their owners' villages. */
const accountEntities = people.flatMap((owner) =>
  owner.entities
    .filter(({ shzt }) => shzt === '1')
    .map(({ id, name }) => ({
      ...createEntity(
        id,
        name,
        entityTypeOf(name),
        createSpotIn(owner.district, id),
        owner.realName,
      ),
      contact: owner.phone,
    })),
)

const createEntityAt =
  (kinds: [ending: string, type: string][], firstId: bigint) => (spot: Spot, index: number) => {
    const id = String(firstId + BigInt(index))
    const [ending, type] = pick(kinds, id)
    const name =
      regionByCode(spot.regionCode)!.name + brandNames[index % brandNames.length] + ending
    return createEntity(id, name, type, spot)
  }

/** Name endings and types of the entities at `neighbourSpots`. Some names fill two lines. */
const neighbourKinds: typeof entityKinds = [
  ...entityKinds,
  ['稻渔综合种养农机农技联合服务专业合作社', '农民专业合作社'],
  ['便民农资店', '个体工商户'],
  ['有机蔬菜示范基地', '农业龙头企业'],
]
/** Additional positions close to other entities. */
const neighbourSpots = spots.slice(0, 66).map(({ jd, wd, regionCode }) => ({
  jd: Number((jd + randomBetween(-0.006, 0.006, 'east', jd)).toFixed(6)),
  wd: Number((wd + randomBetween(-0.006, 0.006, 'north', wd)).toFixed(6)),
  regionCode,
}))

/** Business entities that maps, the directory and their own pages show. */
export const entities = [
  ...accountEntities,
  ...spots.map(createEntityAt(entityKinds, 1760000000000001000n)),
  ...neighbourSpots.map(createEntityAt(neighbourKinds, 1760000000000002000n)),
]

export type SampleEntity = (typeof entities)[number]

/** Whether the entity of a record still exists. Entities are deleted with their owner's account. */
export const entityExists = ({ businessId }: { businessId: string }) =>
  entities.some(({ id }) => id === businessId)

const isNear: typeof spotFilters.distance = (spot, distance, position) => {
  const { jd, wd } = position
  if (!jd || !wd) return true
  const [east, north] = gcj02ToWgs84(jd, wd)
  return spotFilters.distance(spot, distance, { jd: String(east), wd: String(north) })
}

/** Filters for lists of entities, their products and needs. For these, the app sends the user's position in GCJ-02. */
export const entityFilters = { ...spotFilters, distance: isNear, range: isNear }
