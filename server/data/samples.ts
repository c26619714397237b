import dayjs from 'dayjs'
import { people } from '../core/people'
import { getFileUrl } from '../core/storedFiles'
import { regionByCode } from './regionsSamples'
import { pick, randomBetween, seededRandom } from './seededRandom'
import { addressOf, spots } from './spots'

const surnames = [...'田禾谷麦苗乔桑柳温程茅柏']
const givenNames = '丰年 小禾 望春 秋实 青山 长河 春燕 晓芸 大林 巧云 志远 桂香 冬生 玉兰'.split(
  ' ',
)

/** Certified entities of the sample accounts, with their owners. */
const certifiedEntities = people.flatMap((person) =>
  person.entities.filter(({ shzt }) => shzt === '1').map((entity) => ({ entity, person })),
)

/** Returns an id that is the same after each start of the server, so that tests and other records can refer to it. */
export const createSampleId = (kind: string, index: number) =>
  `18${String(Math.floor(seededRandom('kind', kind) * 1e8)).padStart(8, '0')}${String(index).padStart(9, '0')}`

const startTime = dayjs()
const cachedTimes = new Map<string, string>()

/**
 * Formats the time `offsetMinutes` after the start of the server. Cached, because thousands of records share the same
 * times.
 */
function formatTimeAfter(offsetMinutes: number, format: string) {
  const key = `${offsetMinutes} ${format}`
  let text = cachedTimes.get(key)
  if (!text) cachedTimes.set(key, (text = startTime.add(offsetMinutes, 'minute').format(format)))
  return text
}

/** Returns random values for a realistic record. Except for times, they are the same after each start of the server. */
function createSample(kind: string, index: number) {
  const id = createSampleId(kind, index)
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
    // Getters, because only a few of the thousands of records use `village` and `address`.
    get village() {
      return regionByCode(spot.regionCode)!
    },
    /** Address, beginning with the county. */
    get address() {
      return addressOf(spot)
    },
    pick: <Item>(items: readonly Item[]) => pick(items, nextKey()),
    number: (min: number, max: number, digits = 0) =>
      Number(randomBetween(min, max, nextKey()).toFixed(digits)),
    /** Returns true with this probability: 0.2 for one in five. */
    withProbability: (probability: number) => seededRandom(nextKey()) < probability,
    name: () => pick(surnames, nextKey()) + pick(givenNames, nextKey()),
    phone: () => `1380000${String(Math.floor(10_000 * seededRandom(nextKey()))).padStart(4, '0')}`,
    /** Returns the time of the record, seven hours before that of the previous record. */
    time: (format = 'YYYY-MM-DD HH:mm:ss') => formatTimeAfter(-(index * 7 + 2) * 60, format),
    /** Returns the date that is `days` from today; negative for the past. */
    day: (days: number, format = 'YYYY-MM-DD') => formatTimeAfter(days * 24 * 60, format),
    /**
     * Returns URLs of different pictures, which the mock server draws: landscapes for "photos/…", such as
     * "photos/river", baskets for "products/…" with the name of a product, faces for "people/…". The URLs are like
     * those of uploads, and each file has about 250 kB.
     */
    photos: (picture: string, count = 1) =>
      Array.from({ length: count }, (_, photoIndex) =>
        getFileUrl(`${picture}-${index}-${photoIndex}.jpg`),
      ),
  }
}

export type Sample = ReturnType<typeof createSample>

/**
 * Creates sample records of one kind, newest first:
 *
 *   const machines = createSamples('machine', 25, (sample) => ({
 *     id: sample.id,
 *     jyztId: sample.owner.entity.id,
 *     name: sample.pick(['插秧机', '收割机']),
 *     keeper: sample.name(),
 *     picture: sample.photos('photos/farm').join(),
 *     createTime: sample.time(),
 *   }))
 */
export const createSamples = <Row>(
  kind: string,
  count: number,
  createRecord: (sample: Sample) => Row,
): Row[] => Array.from({ length: count }, (_, index) => createRecord(createSample(kind, index)))
