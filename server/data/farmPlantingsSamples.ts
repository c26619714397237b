import dayjs from 'dayjs'
import { findDictEntry, getDictionary } from './dictionaries'
import { type FarmLand, farmLandRecords } from './farmPlots'
import { createSamples } from './samples'

/** A crop, or fish, on one or more plots, from planting until the farmer ends it. */
export interface FarmPlanting {
  id: string
  jyztId: string
  /** Product class: codes joined by "/". */
  classify: string
  /** Variety. */
  name: string
  plantStandard: string
  plantMethod: string
  /** Ids of its plots, joined by ",". */
  dkIds: string
  plantArea: number | string
  plantTime: string
  preHarvestTime: string
  estimatedOutput: number | string
  endFlag: 0 | 1
  image: string
  createTime: string
  [field: string]: unknown
}

/** By land type: variety, its class, usual yield in jin per mu, days until the harvest, and subject of the photo. */
const cropsByLandType: Record<string, [string, string, number, number, string][]> = {
  水田: [
    ['泰优390', '水稻', 1100, 120, 'rice'],
    ['晶两优华占', '水稻', 1200, 130, 'rice'],
    ['湘油15号', '油菜籽', 300, 200, 'rapeseed'],
  ],
  水浇地: [
    ['博辣红牛', '辣椒', 3000, 110, 'pepper'],
    ['津优35号', '黄瓜', 6000, 60, 'cucumber'],
    ['蜜本南瓜', '南瓜', 4000, 90, 'pumpkin'],
  ],
  果园: [
    ['大分早熟蜜橘', '柑橘', 4000, 300, 'orange'],
    ['锦绣黄桃', '桃', 2500, 280, 'peach'],
  ],
  旱地: [
    ['心香红薯', '红薯', 4500, 130, 'potato'],
    ['湘花2008', '花生', 500, 120, 'peanut'],
  ],
  坑塘水面: [['清水草鱼', '草鱼', 1500, 300, 'fish']],
}

const toClassCodes = (label: string) => {
  const { dictCode } = findDictEntry('农产品分类', label)
  return `${dictCode.slice(0, 4)}/${dictCode}`
}

const drawnPlots = farmLandRecords.filter(({ kjwz }) => kjwz)

/** Returns the farm's next plot with the same land type, which a planting may also cover. */
const findNeighbour = ({ jyztid, landType }: FarmLand, index: number) =>
  drawnPlots.slice(index + 1).find((plot) => plot.jyztid === jyztid && plot.landType === landType)

/** Current plantings on most plots, and earlier ones, which have ended. Some cover two plots. */
export const plantings: FarmPlanting[] = createSamples(
  'planting',
  drawnPlots.length * 2,
  (sample) => {
    const index = sample.index % drawnPlots.length
    const plot = drawnPlots[index]!
    const hasEnded = sample.index >= drawnPlots.length
    const [name, className, yieldPerMu, days, photo] = sample.pick(cropsByLandType[plot.landType]!)
    const neighbourPlot = sample.withProbability(0.2) ? findNeighbour(plot, index) : undefined
    const plantedPlots = neighbourPlot ? [plot, neighbourPlot] : [plot]
    const area = plantedPlots.reduce((sum, { scmjm }) => sum + Number(scmjm), 0).toFixed(2)
    const start = dayjs().subtract((hasEnded ? 360 : 0) + sample.number(5, days), 'day')
    return {
      id: sample.id,
      jyztId: plot.jyztid,
      classify: toClassCodes(className),
      name,
      plantStandard: sample.pick(['1', '2', '3']),
      plantMethod: className === '草鱼' ? '9' : sample.pick(['7', '8']),
      dkIds: plantedPlots.map(({ id }) => id).join(),
      plantArea: area,
      plantTime: start.format('YYYY-MM-DD 00:00:00'),
      preHarvestTime: start.add(days, 'day').format('YYYY-MM-DD 00:00:00'),
      estimatedOutput: Math.round(Number(area) * yieldPerMu),
      endFlag: hasEnded ? 1 : 0,
      image: sample.withProbability(0.7) ? sample.photos(`products/${photo}`).join() : '',
      createTime: start.format('YYYY-MM-DD 08:30:00'),
    } satisfies FarmPlanting
  },
).filter(({ endFlag }, index) => (endFlag ? index % 3 === 0 : index % 5 !== 2))

/** Returns the names of a product class: one for each level, and the one to display. */
export function getClassNames(classify = '') {
  const [firstCode, secondCode] = classify.split('/')
  const parent = getDictionary('农产品分类').find(({ dictCode }) => dictCode === firstCode)
  const child = parent?.children.find(({ dictCode }) => dictCode === secondCode)
  const [classify1, classify2] = [parent?.label ?? '', child?.label ?? '']
  return { classify1, classify2, classifyStr: classify2 || classify1 }
}

/** Whether two lists of ids, each joined by ",", have an id in common. */
export const hasCommonId = (ids: string, others: string) =>
  ids.split(',').some((id) => others.split(',').includes(id))

export const findActivePlantings = (plot: string) =>
  plantings.filter(({ dkIds, endFlag }) => !endFlag && hasCommonId(dkIds, plot))
