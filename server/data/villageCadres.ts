import { people } from '../core/people'
import { dictionary } from './dictionaries'
import { samples } from './samples'
import { isCadreOf, villages } from './villagesSamples'

const kinds = dictionary('村干部分类')
/** Posts by kind of cadre. In a village, only the last one of a kind may repeat. */
const duties = [
  ['村党总支书记', '村委会副主任', '村会计'],
  ['驻村第一书记', '驻村工作队员'],
  ['村民小组长'],
  ['网格员'],
  ['监委会主任', '监委会委员'],
]

/** Cadres of the villages. One in each village may have an account. */
export const villageCadres = villages.flatMap((village, villageIndex) =>
  samples(`cadre ${village.dictCode}`, villageIndex ? 3 : 12, (some) => {
    const posts = duties[some.index % kinds.length]!
    const official = some.index ? undefined : people.find((person) => isCadreOf(person, village))
    return {
      id: some.id,
      villageId: village.id,
      userId: official?.userId ?? '',
      cadreType: kinds[some.index % kinds.length]!.dictCode,
      name: official?.realName ?? some.name(),
      duties: posts[Math.floor(some.index / kinds.length)] ?? posts.at(-1)!,
      phone: official?.phone ?? some.phone(),
      photoList: some.often(0.8) ? some.photos('people/cadre') : [],
    }
  }),
)
