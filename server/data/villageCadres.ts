import { people } from '../people'
import { dictionary } from './dictionaries'
import { samples } from './samples'
import { isCadreOf, villages } from './villages'

const kinds = dictionary('村干部分类')
const duties = ['村党总支书记', '驻村第一书记', '村民小组长', '网格员', '监委会主任']

/** Those who answer for a village. One of them may have an account. */
export const villageCadres = villages.flatMap((village, place) =>
  samples(`cadre ${village.dictCode}`, place ? 3 : 12, (some) => {
    const official = some.index ? undefined : people.find((person) => isCadreOf(person, village))
    return {
      id: some.id,
      villageId: village.id,
      userId: official?.userId ?? '',
      cadreType: kinds[some.index % kinds.length]!.dictCode,
      name: official?.realName ?? some.name(),
      duties: duties[some.index % duties.length]!,
      phone: official?.phone ?? some.phone(),
      photoList: some.often(0.8) ? some.photos('people/cadre') : [],
    }
  }),
)
