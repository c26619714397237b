import { people, type Person } from '../core/people'
import { RequestError } from '../core/reply'
import { entities } from './entities'
import {
  getRegionPath,
  outlineOf,
  positionOf,
  type Region,
  regionByCode,
  sampleVillage,
} from './regionsSamples'
import { createSamples, type Sample } from './samples'
import { sampleVillages } from './spots'
import { locationTemplates, villageKinds } from './villagesTexts'

/** Villages that have joined the platform, as regions. The first has the most sample records, the last almost none. */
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

function describeLocation(sample: Sample, town: string) {
  const facts: Record<string, string | number> = {
    town,
    far: sample.number(3, 28),
    groups: sample.number(6, 24),
    families: sample.number(210, 980),
    people: sample.number(1100, 3900),
  }
  return sample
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

/** A village record. Only fields that the mock server itself reads are declared. */
export interface SampleVillage {
  id: string
  name: string
  dictCode: string
  introduction?: string
  villagePictureList?: { url: string }[]
  [field: string]: unknown
}

function createVillage(sample: Sample): SampleVillage {
  const region = joinedRegions[sample.index]!
  const path = getRegionPath(region.code)
  const baseFields = {
    id: sample.id,
    name: region.name,
    dictCode: region.code,
    codeList: path.map(({ code }) => code),
    ...namesOf(path),
  }
  const [jd, wd] = positionOf(region)
  if (sample.index === joinedRegions.length - 1) return { ...baseFields, jd, wd }
  const kind = villageKinds[sample.index % villageKinds.length]!
  const town = path[3]!.name
  const pictures = sample.index ? sample.number(0, 4) : 5
  return {
    ...baseFields,
    jd,
    wd,
    // The village's border. If it's empty, the app requests the border from the map server.
    coordinateJson: sample.index % 3 === 2 ? '' : borderOf(region),
    address: `${path[2]!.name}${town}${region.name}村部`,
    contacts: sample.name(),
    countactsPhone: sample.phone(),
    introduction: `${region.name}${describeLocation(sample, town)}${kind.about}`,
    investIntroduce: kind.invest,
    cultureIntroduce: kind.culture,
    shortIntroduce: kind.entities,
    villagePictureList: sample.photos(`photos/${kind.photo}`, pictures).map((url) => ({ url })),
  }
}

/** The villages that have joined the platform, as village records. */
export const villages = createSamples('village', joinedRegions.length, createVillage)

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

/** Whether the user may edit a record that a village has published. */
export const canEditVillageRecord = (person: Person, { villageId }: { villageId: string }) =>
  isCadreOf(person, villageById(villageId))

/** Returns the id of a record's village. For a new record, the request contains only the village's region code. */
export const villageIdOf = ({ villageId, code }: { villageId?: string; code?: string }) =>
  villageId ?? villages.find(({ dictCode }) => dictCode === code)?.id ?? ''
