import dayjs from 'dayjs'
import { type FarmPlanting, plantings } from './farmPlantingsSamples'
import { createSampleId, createSamples } from './samples'

/** One harvest of a planting. */
export interface FarmHarvest {
  id: string
  jyztId: string
  plantId: string
  dkIds: string
  jobWay: string
  harvestTime: string
  /** Harvested quantity in jin. */
  output: number | string
  remark: string
  /** 1 once the trace of this harvest has been opened. */
  qrFlag?: number
  [field: string]: unknown
}

/** Information for buyers about the origin of a harvest. Each harvest has one trace. */
export interface FarmTrace {
  id: string
  jyztId: string
  harvestId: string
  plantId: string
  name: string
  classify: string
  plantStandard: string
  pictures: string[]
  introduce: string
  createTime: string
  [field: string]: unknown
}

const isRipe = ({ endFlag, plantTime }: FarmPlanting) =>
  endFlag === 1 || dayjs().diff(plantTime, 'day') > 60

const harvestedPlantings = plantings.filter(isRipe)

/** Newest first. */
export const harvests: FarmHarvest[] = createSamples(
  'harvest',
  harvestedPlantings.length,
  (sample) => {
    const planting = harvestedPlantings[sample.index]!
    const day = planting.endFlag
      ? dayjs(planting.preHarvestTime)
      : dayjs().subtract(sample.number(1, 20), 'day')
    return {
      id: sample.id,
      jyztId: planting.jyztId,
      plantId: planting.id,
      dkIds: planting.dkIds,
      jobWay: sample.pick(['人工', '机器']),
      harvestTime: day.format('YYYY-MM-DD 09:30:00'),
      output: Math.round(Number(planting.estimatedOutput) * sample.number(0.3, 1, 2)),
      remark: sample.pick(['', '天晴，当天晒干入仓']),
      qrFlag: sample.withProbability(0.4) ? 1 : 0,
    }
  },
).sort((a, b) => b.harvestTime.localeCompare(a.harvestTime))

/** Creates the trace that the server stores for each new harvest. */
export const createTrace = (harvest: FarmHarvest, id: string): FarmTrace => {
  const planting = plantings.find(({ id }) => id === harvest.plantId)
  return {
    id,
    jyztId: harvest.jyztId,
    harvestId: harvest.id,
    plantId: harvest.plantId,
    name: planting?.name ?? '',
    classify: planting?.classify ?? '',
    plantStandard: planting?.plantStandard ?? '',
    pictures: planting?.image ? [planting.image] : [],
    introduce: '',
    createTime: harvest.harvestTime,
  }
}

export const traces: FarmTrace[] = harvests.map((harvest, index) => ({
  ...createTrace(harvest, createSampleId('trace', index)),
  introduce: index % 4 ? '自家田里种的，山泉水灌溉，少用农药，按订单采收，当天发货。' : '',
}))

/** Deletes the traces of deleted harvests. */
export function deleteOrphanTraces() {
  const ids = new Set(harvests.map(({ id }) => id))
  for (const trace of traces.filter(({ harvestId }) => !ids.has(harvestId)))
    traces.splice(traces.indexOf(trace), 1)
}

/** A certificate (`type` 1 or 2) or a test report (3 or 4). */
export interface FarmDocument {
  id: string
  jyztId: string
  type: number
  name: string
  number: string
  approveTime: string
  validTime?: string
  detectionGroup?: string
  pictures: string[]
  /** 1 under review, 2 rejected, 3 passed. */
  auditStatus: number
}

const documentKinds = [
  ['绿色农产品', '云禾省绿色食品办公室'],
  ['有机农产品', '云禾有机认证中心'],
  ['产地土壤与灌溉水', '岚浦市农产品质量检测中心'],
  ['农药残留', '漪邑县农产品质量安全检验检测站'],
] as const

/** Certificates and test reports. */
export const farmDocuments: FarmDocument[] = createSamples('detection', 96, (sample) => {
  const type = 1 + (Math.floor(sample.index / 3) % 4)
  const [name, detectionGroup] = documentKinds[type - 1]!
  const daysSinceIssue = sample.number(20, 700)
  return {
    id: sample.id,
    jyztId: sample.owner.entity.id,
    type,
    name,
    number: `${['LB', 'YJ', 'CD', 'NC'][type - 1]!}${sample.number(10_000_000, 99_999_999)}`,
    approveTime: sample.day(-daysSinceIssue, 'YYYY-MM-DD 00:00:00'),
    ...(type < 3
      ? { validTime: sample.day(1095 - daysSinceIssue, 'YYYY-MM-DD 00:00:00') }
      : { detectionGroup }),
    pictures: [`/images/project-plenta/businessEntity/farmManage/paper_${type}.png`],
    auditStatus: type < 3 ? sample.pick([3, 3, 3, 1, 2]) : 3,
  }
})

/** Certificates and test reports, by the id of the trace to which they are attached. */
const documentsByTrace = new Map<string, FarmDocument[]>(
  traces.map((trace, index) => [
    trace.id,
    index % 2
      ? []
      : [1, 3, 4].flatMap(
          (documentType) =>
            farmDocuments.find(
              (document) =>
                document.jyztId === trace.jyztId &&
                document.type === documentType &&
                document.auditStatus === 3,
            ) ?? [],
        ),
  ]),
)

export const getDocuments = (traceId: string) =>
  (documentsByTrace.get(traceId) ?? []).filter((document) => farmDocuments.includes(document))

/** Attaches a document to a trace, or removes it. A trace has at most one of each type. */
export function toggleDocument(traceId: string, document: FarmDocument) {
  const others = getDocuments(traceId).filter(({ type }) => Number(type) !== Number(document.type))
  documentsByTrace.set(
    traceId,
    getDocuments(traceId).includes(document) ? others : [...others, document],
  )
}
