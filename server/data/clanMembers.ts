import { between, chance, pick } from './chance'
import { type Pedigree, pedigrees } from './pedigrees'
import { sampleId } from './samples'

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
  /** Other fields are stored as they were sent. */
  [field: string]: unknown
}

/** One character for each generation, which all its sons have in their names. */
const generations = [...'忠厚传家久诗书继世长安和']
const men = [...'德仁义礼智信文武才明远清']
const women = '秀兰 桂英 春桃 玉梅 巧珍 月娥 小芬 素琴'.split(' ')
const otherClans = [...'李周吴郑王陈蒋沈韩杨']

/**
 * Returns the number of people and of generations: an empty clan, a household, a village, or a clan of twelve
 * generations.
 */
function sizeOf(index: number): [people: number, depth: number] {
  if (index === 1) return [500, 12]
  if (index % 6 === 3) return [0, 0]
  return [[28, 4, 7, 0, 12, 60][index % 6]!, index % 6 === 5 ? 6 : 4]
}

function clanOf({ id: familyId, surname }: Pedigree, index: number) {
  const [size, depth] = sizeOf(index)
  const clan: ClanMember[] = []
  const add = (particulars: Partial<ClanMember>, generation: number) => {
    const number = clan.length
    const key = `${familyId} ${number}`
    const sex = particulars.sex ?? '男'
    const born = 1995 - (depth - generation) * 27 + Math.floor(between(0, 14, 'born', key))
    const isAlive = born > 1938
    const word = generations[generation - 1] ?? ''
    const member: ClanMember = {
      id: sampleId(`clan ${index}`, number),
      familyId,
      parentId: '',
      spouseOf: '',
      lastName: surname,
      firstName: sex === '男' ? word + pick(men, key) : pick(women, key),
      headPicture:
        sex === '男' && chance('face', key) < 0.3
          ? `/images/people/clan-${index}-${number}.jpg`
          : '',
      sex,
      generation: sex === '男' ? word : '',
      commonName: '',
      nickName: '',
      sort: '',
      birthday: `${born}-0${1 + (number % 9)}-1${number % 9}`,
      birthplace: '',
      isAlive: isAlive ? 1 : 0,
      ...(!isAlive && {
        deathDay: `${born + 71}-11-0${1 + (number % 9)}`,
        deathAge: '72',
        deathPlace: '后山祖茔',
        deathPicture: JSON.stringify([`/images/photos/forest-${number}.jpg;`]),
      }),
      introduction: number
        ? ''
        : `率家人自江右迁居此地，垦荒筑堰，乡人至今称其所开水渠为“${surname}家堰”。`,
      homePlace: '',
      currentPlace: '',
      school: '',
      educational: '',
      company: '',
      position: '',
      relatePicture: number ? '' : JSON.stringify([`/images/photos/village-${index}.jpg`]),
      ...particulars,
    }
    clan.push(member)
    return member
  }
  const marry = ({ id, sex }: ClanMember, generation: number) =>
    add(
      {
        spouseOf: id,
        sex: sex === '男' ? '女' : '男',
        lastName: pick(otherClans, 'clan', id),
      },
      generation,
    )

  if (!size) return clan
  let fathers = [add({}, 1)]
  marry(fathers[0]!, 1)
  for (let generation = 2; generation <= depth; generation++) {
    // Each generation is larger than the one before it.
    const born = Math.max(1, Math.round((size * 1.25 * generation) / (depth * (depth + 1))))
    const sorts = new Map<string, number>()
    const children = Array.from({ length: born }, (_, place) => {
      const father = fathers[Math.floor((place * fathers.length) / born)]!
      const sort = (sorts.get(father.id) ?? 0) + 1
      sorts.set(father.id, sort)
      const sex = place && chance('daughter', familyId, generation, place) < 0.35 ? '女' : '男'
      // Siblings have different names.
      const names = sex === '男' ? men.map((name) => generations[generation - 1]! + name) : women
      const firstName = names[(place + index) % names.length]
      return add({ parentId: father.id, sort, sex, firstName }, generation)
    })
    for (const [place, child] of children.entries())
      if (generation < depth || place % 3 === 0) marry(child, generation)
    fathers = children.filter(({ sex }) => sex === '男')
  }
  return clan
}

export const clanMembers = pedigrees.flatMap(clanOf)
