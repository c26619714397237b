import { people } from '../core/people'
import { getDictionary } from './dictionaries'
import { createSamples } from './samples'
import { isCadreOf, villages } from './villagesSamples'

const kinds = getDictionary('村干部分类')
/** Positions of the cadres, by kind of cadre. In a village, only the last position of a kind may occur several times. */
const positionsByCadreKind = [
  ['村党总支书记', '村委会副主任', '村会计'],
  ['驻村第一书记', '驻村工作队员'],
  ['村民小组长'],
  ['网格员'],
  ['监委会主任', '监委会委员'],
]

/** Cadres of the villages. Only the first of a village may have a sample account. */
export const villageCadres = villages.flatMap((village, villageIndex) =>
  createSamples(`cadre ${village.dictCode}`, villageIndex ? 3 : 12, (sample) => {
    const kindPositions = positionsByCadreKind[sample.index % kinds.length]!
    const official = sample.index ? undefined : people.find((person) => isCadreOf(person, village))
    return {
      id: sample.id,
      villageId: village.id,
      userId: official?.userId ?? '',
      cadreType: kinds[sample.index % kinds.length]!.dictCode,
      name: official?.realName ?? sample.name(),
      duties: kindPositions[Math.floor(sample.index / kinds.length)] ?? kindPositions.at(-1)!,
      phone: official?.phone ?? sample.phone(),
      photoList: sample.withProbability(0.8) ? sample.photos('people/cadre') : [],
    }
  }),
)
