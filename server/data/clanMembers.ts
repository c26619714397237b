import { type Pedigree, pedigrees } from './pedigrees'
import { createSampleId } from './samples'
import { pick, randomBetween, seededRandom } from './seededRandom'

export interface ClanMember {
  id: string
  familyId: string
  /** Id of the parent in this clan; empty for the founder and for people who married in. */
  parentId: string
  /** For people who married in: id of the spouse, who belongs to this clan. */
  spouseOf: string
  lastName: string
  firstName: string
  headPicture: string
  sex: string
  generation: string
  sort: number | string | null
  isAlive: number
  /** Other fields, which the server only stores. */
  [field: string]: unknown
}

/** One character per generation, with which the first names of all its men begin. */
const generationNames = [...'忠厚传家久诗书继世长安和']
const maleNames = [...'德仁义礼智信文武才明远清']
const femaleNames = '秀兰 桂英 春桃 玉梅 巧珍 月娥 小芬 素琴'.split(' ')
const otherSurnames = [...'李周吴郑王陈蒋沈韩杨']

/**
 * Returns the minimum number of people in a clan, and the number of generations. Some clans are empty, most are small,
 * and one has twelve generations.
 */
function getClanSize(index: number): [people: number, depth: number] {
  if (index === 1) return [500, 12]
  if (index % 6 === 3) return [0, 0]
  return [[28, 4, 7, 0, 12, 60][index % 6]!, index % 6 === 5 ? 6 : 4]
}

function createClan({ id: familyId, surname }: Pedigree, index: number) {
  const [size, depth] = getClanSize(index)
  const clan: ClanMember[] = []
  const addMember = (memberFields: Partial<ClanMember>, generation: number) => {
    const memberIndex = clan.length
    const key = `${familyId} ${memberIndex}`
    const sex = memberFields.sex ?? '男'
    const birthYear =
      1995 - (depth - generation) * 27 + Math.floor(randomBetween(0, 14, 'born', key))
    const isAlive = birthYear > 1938
    const generationName = generationNames[generation - 1] ?? ''
    const member: ClanMember = {
      id: createSampleId(`clan ${index}`, memberIndex),
      familyId,
      parentId: '',
      spouseOf: '',
      lastName: surname,
      firstName: sex === '男' ? generationName + pick(maleNames, key) : pick(femaleNames, key),
      headPicture:
        sex === '男' && seededRandom('face', key) < 0.3
          ? `/images/people/clan-${index}-${memberIndex}.jpg`
          : '',
      sex,
      generation: sex === '男' ? generationName : '',
      commonName: '',
      nickName: '',
      sort: '',
      birthday: `${birthYear}-0${1 + (memberIndex % 9)}-1${memberIndex % 9}`,
      birthplace: '',
      isAlive: isAlive ? 1 : 0,
      ...(!isAlive && {
        deathDay: `${birthYear + 71}-11-0${1 + (memberIndex % 9)}`,
        deathAge: '72',
        deathPlace: '后山祖茔',
        deathPicture: JSON.stringify([`/images/photos/forest-${memberIndex}.jpg;`]),
      }),
      introduction: memberIndex
        ? ''
        : `率家人自江右迁居此地，垦荒筑堰，乡人至今称其所开水渠为“${surname}家堰”。`,
      homePlace: '',
      currentPlace: '',
      school: '',
      educational: '',
      company: '',
      position: '',
      relatePicture: memberIndex ? '' : JSON.stringify([`/images/photos/village-${index}.jpg`]),
      ...memberFields,
    }
    clan.push(member)
    return member
  }
  const addSpouse = ({ id, sex }: ClanMember, generation: number) =>
    addMember(
      {
        spouseOf: id,
        sex: sex === '男' ? '女' : '男',
        lastName: pick(otherSurnames, 'clan', id),
      },
      generation,
    )

  if (!size) return clan
  let fathers = [addMember({}, 1)]
  addSpouse(fathers[0]!, 1)
  for (let generation = 2; generation <= depth; generation++) {
    // Never fewer than in the generation before.
    const childCount = Math.max(1, Math.round((size * 1.25 * generation) / (depth * (depth + 1))))
    const siblingCounts = new Map<string, number>()
    const children = Array.from({ length: childCount }, (_, childIndex) => {
      const father = fathers[Math.floor((childIndex * fathers.length) / childCount)]!
      const sort = (siblingCounts.get(father.id) ?? 0) + 1
      siblingCounts.set(father.id, sort)
      const sex =
        childIndex && seededRandom('daughter', familyId, generation, childIndex) < 0.35
          ? '女'
          : '男'
      // Siblings have different names.
      const names =
        sex === '男'
          ? maleNames.map((name) => generationNames[generation - 1]! + name)
          : femaleNames
      const firstName = names[(childIndex + index) % names.length]
      return addMember({ parentId: father.id, sort, sex, firstName }, generation)
    })
    for (const [childIndex, child] of children.entries())
      if (generation < depth || childIndex % 3 === 0) addSpouse(child, generation)
    fathers = children.filter(({ sex }) => sex === '男')
  }
  return clan
}

export const clanMembers = pedigrees.flatMap(createClan)
