import dayjs from 'dayjs'
import { people } from '../core/people'
import { regionByCode } from './regionsSamples'
import { pick, randomBetween, seededRandom } from './seededRandom'
import { addressOf, spots } from './spots'

const surnames = [...'田禾谷麦苗乔桑柳温程茅柏']
const givenNames = '丰年 小禾 望春 秋实 青山 长河 春燕 晓芸 大林 巧云 志远 桂香 冬生 玉兰'.split(
  ' ',
)

/** Certified entities, which keep registers, and their sample accounts. */
const certifiedEntities = people.flatMap((person) =>
  person.entities.filter(({ shzt }) => shzt === '1').map((entity) => ({ entity, person })),
)

/** Returns an id that is the same at each start, so that tests and other records can refer to it. */
export const sampleId = (kind: string, index: number) =>
  `18${String(Math.floor(seededRandom('kind', kind) * 1e8)).padStart(8, '0')}${String(index).padStart(9, '0')}`

const start = dayjs()
const cachedTimes = new Map<string, string>()

/**
 * Formats the time some minutes after the start of the server. Cached, because thousands of records share the same
 * times.
 */
function formatTimeAfter(offsetMinutes: number, format: string) {
  const key = `${offsetMinutes} ${format}`
  let text = cachedTimes.get(key)
  if (!text) cachedTimes.set(key, (text = start.add(offsetMinutes, 'minute').format(format)))
  return text
}

/** Returns values for a realistic record. The same record always gets the same values. */
function createSample(kind: string, index: number) {
  const id = sampleId(kind, index)
  const spot = spots[Math.floor(seededRandom('spot', kind) * spots.length + index) % spots.length]!
  let keyCount = 0
  const nextKey = () => `${kind} ${index} ${keyCount++}`
  return {
    id,
    index,
    /** A sample account, in rotation, so that each has records of its own. */
    person: people[index % people.length]!,
    /** A certified entity of a sample account, and the account. */
    owner: certifiedEntities[index % certifiedEntities.length]!,
    /** `jd` and `wd` (WGS-84), and `regionCode` of the village. */
    spot,
    // Getters, because few of the thousands of records need both.
    get village() {
      return regionByCode(spot.regionCode)!
    },
    /** Address, beginning with the county. */
    get address() {
      return addressOf(spot)
    },
    pick: <Item>(items: readonly Item[]) => pick(items, nextKey()),
    number: (low: number, high: number, digits = 0) =>
      Number(randomBetween(low, high, nextKey()).toFixed(digits)),
    /** True with this probability: `often(0.2)` for one in five. */
    often: (part: number) => seededRandom(nextKey()) < part,
    name: () => pick(surnames, nextKey()) + pick(givenNames, nextKey()),
    phone: () => `1380000${String(Math.floor(10_000 * seededRandom(nextKey()))).padStart(4, '0')}`,
    /** Time of the record, seven hours before that of the previous one. */
    time: (format = 'YYYY-MM-DD HH:mm:ss') => formatTimeAfter(-(index * 7 + 2) * 60, format),
    /** Date some days from today; negative for the past. */
    day: (days: number, format = 'YYYY-MM-DD') => formatTimeAfter(days * 24 * 60, format),
    /**
     * URLs of different pictures: "photos/…" with terraces, paddy, orchard, forest, river or village is a landscape,
     * "products/…" with a fruit's name a basket, "people/…" a face.
     */
    photos: (picture: string, count = 1) =>
      Array.from({ length: count }, (_, each) => `/images/${picture}-${index}-${each}.jpg`),
  }
}

export type Sample = ReturnType<typeof createSample>

/**
 * Records of one kind, newest first:
 *
 *   const machines = samples('machine', 25, (some) => ({
 *     id: some.id,
 *     jyztId: some.owner.entity.id,
 *     name: some.pick(['插秧机', '收割机']),
 *     keeper: some.name(),
 *     picture: some.photos('photos/farm').join(),
 *     createTime: some.time(),
 *   }))
 */
export const samples = <Row>(kind: string, count: number, make: (some: Sample) => Row): Row[] =>
  Array.from({ length: count }, (_, index) => make(createSample(kind, index)))
