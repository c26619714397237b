import { people } from '../core/people'
import { getDictionary } from './dictionaries'
import { type FarmPlanting, plantings } from './farmPlantingsSamples'
import { landOf } from './farmPlots'
import { createSamples, type Sample } from './samples'

/** A planting, on one of its plots. */
interface WorkedPlanting {
  id: string
  name: string
  dkIds: string
}

/** A record of field work, or a step that the trace of a harvest shows. */
export interface FarmWork {
  id: string
  jyztId: string
  /** A code of the dictionary "经营主体农事类型". */
  classify: string
  jobWay: string
  plantRecords: WorkedPlanting[]
  /** Ids of the plots, joined by ",". */
  dkIds: string
  operateTime: string
  pictures: string[]
  remark: string
  createUserStr: string
}

const remarks: Record<string, string[]> = {
  施肥: ['每亩撒施复合肥40斤', '追施尿素，雨前施下'],
  用药: [
    '防治稻飞虱，无人机喷施',
    '喷波尔多液防病，安全间隔期七天，施药后在田头插了警示牌，提醒邻居不要放鸭进田',
  ],
  翻耕: ['旋耕两遍，埂边人工整平'],
  灌溉: ['从渠首放水，浅水返青', ''],
  除草: ['人工拔除稗草', '行间铺草抑草'],
  修剪: ['剪去枯枝和徒长枝'],
}
const kinds = getDictionary('经营主体农事类型').filter(({ label }) => remarks[label])

/** Returns one entry for each plot of a planting. */
const splitByPlot = ({ id, name, dkIds }: FarmPlanting): WorkedPlanting[] =>
  dkIds.split(',').map((plot) => ({ id, name, dkIds: plot }))

const findOwnerName = (entity: string) =>
  people.find(({ entities }) => entities.some(({ id }) => id === entity))?.realName ?? ''

const createWork = (sample: Sample, planting: FarmPlanting): FarmWork => {
  const kind = sample.pick(kinds)
  return {
    id: sample.id,
    jyztId: planting.jyztId,
    classify: kind.dictCode,
    jobWay: sample.pick(['人工', '机器']),
    plantRecords: splitByPlot(planting),
    dkIds: planting.dkIds,
    operateTime: sample.time('YYYY-MM-DD 00:00:00'),
    pictures: sample.withProbability(0.6)
      ? sample.photos('photos/terraces', sample.number(1, 4))
      : [],
    remark: sample.pick(remarks[kind.label]!),
    createUserStr: findOwnerName(planting.jyztId),
  }
}

const plantingsOfFarm = (entity: string) => plantings.filter(({ jyztId }) => jyztId === entity)

/** Records of field work on the farms. Newest first. */
export const farmWork = createSamples('farming', 120, (sample) =>
  createWork(sample, sample.pick(plantingsOfFarm(sample.owner.entity.id))),
)

/** Steps that the traces of harvests show. */
export const traceSteps = plantings.flatMap((planting) =>
  createSamples(`step ${planting.id}`, 4, (sample) => createWork(sample, planting)),
)

const findings = [
  '长势良好，未见病虫害。',
  '东侧田埂有渗水，已用泥补实。',
  '发现少量稻纵卷叶螟，密度未到防治指标，三天后再来看一次；水位偏低，已通知放水员今天傍晚从上游支渠放水两小时。',
  '果实开始转色，鸟害较多，准备拉防鸟网。',
]

/** Inspections of the plots. Newest first. */
export const inspections = createSamples('inspection', 75, (sample) => {
  const plotsWithShape = landOf(sample.owner.entity.id).filter(({ kjwz }) => kjwz)
  return {
    id: sample.id,
    jyztId: sample.owner.entity.id,
    dkIds: [...new Set([sample.pick(plotsWithShape).id, sample.pick(plotsWithShape).id])].join(),
    seeTime: sample.time(),
    content: sample.pick(findings),
    pictures: sample.photos('photos/paddy', sample.number(1, 3)),
  }
})
