import { people, type Person } from '../core/people'
import { Refusal } from '../core/reply'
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
import { locations, villageKinds } from './villagesTexts'

/** Where most sample records lie, first; many with a little; and one with next to nothing, last. */
const joined = [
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

function whereabouts(some: Sample, town: string) {
  const facts: Record<string, string | number> = {
    town,
    far: some.number(3, 28),
    groups: some.number(6, 24),
    families: some.number(210, 980),
    people: some.number(1100, 3900),
  }
  return some.pick(locations).replace(/\{(\w+)\}/g, (_, name: string) => String(facts[name]))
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

/** What the app knows of a village, of which the server's own calls read these. */
export interface SampleVillage {
  id: string
  name: string
  dictCode: string
  introduction?: string
  villagePictureList?: { url: string }[]
  [field: string]: unknown
}

function village(some: Sample): SampleVillage {
  const region = joined[some.index]!
  const path = regionPath(region.code)
  const named = {
    id: some.id,
    name: region.name,
    dictCode: region.code,
    codeList: path.map(({ code }) => code),
    ...namesOf(path),
  }
  const [jd, wd] = positionOf(region)
  if (some.index === joined.length - 1) return { ...named, jd, wd }
  const kind = villageKinds[some.index % villageKinds.length]!
  const town = path[3]!.name
  const pictures = some.index ? some.number(0, 4) : 5
  return {
    ...named,
    jd,
    wd,
    // Of the others the map server knows the border.
    coordinateJson: some.index % 3 === 2 ? '' : borderOf(region),
    address: `${path[2]!.name}${town}${region.name}村部`,
    contacts: some.name(),
    countactsPhone: some.phone(),
    introduction: `${region.name}${whereabouts(some, town)}${kind.about}`,
    investIntroduce: kind.invest,
    cultureIntroduce: kind.culture,
    shortIntroduce: kind.entities,
    villagePictureList: some.photos(`photos/${kind.photo}`, pictures).map((url) => ({ url })),
  }
}

/** The villages that have joined the platform. */
export const villages = samples('village', joined.length, village)

export const entitiesOf = ({ dictCode }: SampleVillage) =>
  entities.filter(({ regionCode }) => regionCode === dictCode)

/** The official is a cadre of the village that he lives in, and of no other. */
export const isCadreOf = (person: Person | undefined, { dictCode }: SampleVillage) =>
  person?.role === 'villageOfficial' && person.district === dictCode

export function villageById(id: string | undefined) {
  const village = villages.find((village) => village.id === id)
  if (!village) throw new Refusal('村庄不存在')
  return village
}

/** Who may write what a village publishes: for the `editor` of its records. */
export const isCadreFor = (person: Person, { villageId }: { villageId: string }) =>
  isCadreOf(person, villageById(villageId))

/** Forms name the village by its region code, and nobody may write for another one. */
export function ownVillageByCode(person: Person, code: unknown) {
  const village = villages.find(({ dictCode }) => dictCode === code)
  if (!village || !isCadreOf(person, village)) throw new Refusal('您没有权限发布该村的内容')
  return village
}
