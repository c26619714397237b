import { people, type Person } from '../core/people'
import { RequestError } from '../core/reply'
import { entities } from './entities'
import {
  outlineOf,
  positionOf,
  type Region,
  regionByCode,
  regionPath,
  sampleVillage,
} from './regionsSamples'
import { type Sample, samples } from './samples'
import { sampleVillages } from './spots'
import { locationTemplates, villageKinds } from './villagesTexts'

/** Regions of the villages. The first has the most sample records, the last has almost no data. */
const joinedRegions = [
  sampleVillage,
  regionByCode(people[0]!.district)!,
  ...sampleVillages.filter((village, index) => index % 3 === 1 && village !== sampleVillage),
  regionByCode('43010800600500')!,
]

const borderOf = (village: Region) =>
  JSON.stringify({
    type: 'Feature',
    properties: { name: village.name },
    geometry: { type: 'MultiPolygon', coordinates: [[outlineOf(village)]] },
  })

function describeLocation(some: Sample, town: string) {
  const facts: Record<string, string | number> = {
    town,
    far: some.number(3, 28),
    groups: some.number(6, 24),
    families: some.number(210, 980),
    people: some.number(1100, 3900),
  }
  return some
    .pick(locationTemplates)
    .replace(/\{(\w+)\}/g, (_, name: string) => String(facts[name]))
}

function namesOf(path: Region[]) {
  const [province, city, county, town, village] = path.map(({ name }) => name)
  return {
    provinceLevel: province,
    cityLevel: city,
    countyLevel: county,
    townLevel: town,
    villageLevel: village,
  }
}

/** A village record. Only the fields that the server itself reads have a type. */
export interface SampleVillage {
  id: string
  name: string
  dictCode: string
  introduction?: string
  villagePictureList?: { url: string }[]
  [field: string]: unknown
}

function createVillage(some: Sample): SampleVillage {
  const region = joinedRegions[some.index]!
  const path = regionPath(region.code)
  const baseFields = {
    id: some.id,
    name: region.name,
    dictCode: region.code,
    codeList: path.map(({ code }) => code),
    ...namesOf(path),
  }
  const [jd, wd] = positionOf(region)
  if (some.index === joinedRegions.length - 1) return { ...baseFields, jd, wd }
  const kind = villageKinds[some.index % villageKinds.length]!
  const town = path[3]!.name
  const pictures = some.index ? some.number(0, 4) : 5
  return {
    ...baseFields,
    jd,
    wd,
    // If empty, the map server has the border.
    coordinateJson: some.index % 3 === 2 ? '' : borderOf(region),
    address: `${path[2]!.name}${town}${region.name}村部`,
    contacts: some.name(),
    countactsPhone: some.phone(),
    introduction: `${region.name}${describeLocation(some, town)}${kind.about}`,
    investIntroduce: kind.invest,
    cultureIntroduce: kind.culture,
    shortIntroduce: kind.entities,
    villagePictureList: some.photos(`photos/${kind.photo}`, pictures).map((url) => ({ url })),
  }
}

/** The villages that have joined the platform. */
export const villages = samples('village', joinedRegions.length, createVillage)

export const entitiesOf = ({ dictCode }: SampleVillage) =>
  entities.filter(({ regionCode }) => regionCode === dictCode)

/** Whether the user is a cadre of the village. Officials are cadres of their home village only. */
export const isCadreOf = (person: Person | undefined, { dictCode }: SampleVillage) =>
  person?.role === 'villageOfficial' && person.district === dictCode

export function villageById(id: string | undefined) {
  const village = villages.find((village) => village.id === id)
  if (!village) throw new RequestError('村庄不存在')
  return village
}

/** For `editor`: whether the user may edit what this village publishes. */
export const canEditVillageRecord = (person: Person, { villageId }: { villageId: string }) =>
  isCadreOf(person, villageById(villageId))

/** Returns the village with this region code. Throws unless the user is one of its cadres. */
export function ownVillageByCode(person: Person, code: unknown) {
  const village = villages.find(({ dictCode }) => dictCode === code)
  if (!village || !isCadreOf(person, village)) throw new RequestError('您没有权限发布该村的内容')
  return village
}
