import { mayKeep } from '../core/entityRegister'
import { answerList } from '../core/listing'
import { type Feature, loggedIn, textsOf } from '../core/platform'
import { newId, ok, Refusal } from '../core/reply'
import { resource } from '../core/resource'
import { entities } from '../data/entities'
import { additionsTo } from '../data/entityHomepages'
import { classNames, plantings, sharePlot } from '../data/farmPlantingsSamples'
import { farmLand, plotNames } from '../data/farmPlots'
import {
  detections,
  dropTraces,
  type FarmHarvest,
  type FarmPaper,
  type FarmTrace,
  harvests,
  papersOf,
  toggleAttached,
  traceOf,
  traces,
} from '../data/farmTracesSamples'
import { traceSteps } from '../data/farmWorkSamples'
import { registrations } from '../data/registrations'
import { showWork } from './farmRecordsFeature'
import { farmRegister, onOwnPlots } from './farmRegister'

const showHarvest = (harvest: FarmHarvest) => {
  const planting = plantings.find(({ id }) => id === harvest.plantId)
  return {
    ...harvest,
    ...classNames(planting?.classify),
    name: planting?.name ?? '',
    classify: planting?.classify ?? '',
    image: planting?.image ?? '',
    dkIdsStr: plotNames(harvest.dkIds),
    traceSourceId: traces.find(({ harvestId }) => harvestId === harvest.id)?.id ?? '',
  }
}

const showTrace = (trace: FarmTrace) => ({
  ...trace,
  ...classNames(trace.classify),
  harvestTime: harvests.find(({ id }) => id === trace.harvestId)?.harvestTime ?? '',
  image: trace.pictures[0] ?? '',
  ...Object.fromEntries(papersOf(trace.id).map(({ id, type }) => [`detection${type}`, id])),
})

/** Returns the public data of an entity. */
function producer(id: string) {
  const known = registrations.find((entity) => entity.id === id)!
  const page = entities.find((entity) => entity.id === id)
  const { name, xz, fddbr, zczb, createdate, addr, yyzzzp, lxdh } = known
  const bz = page ? additionsTo(page).shortIntroduce : ''
  return { jyztmc: name, bz, xz, fddbr, zczb, createdate, addr, yyzzzp, lxdh }
}

/** Throws if the planting has already ended. */
function takeHarvest(sent: Partial<FarmHarvest>) {
  const planting = plantings.find(({ id }) => id === sent.plantId)
  if (planting?.jyztId !== sent.jyztId) throw new Refusal('种养记录不存在', 206)
  if (planting?.endFlag) throw new Refusal('该品种已结束种养', 206)
  return onOwnPlots(sent)
}

/** Serves harvests, their certificates and the public trace. */
export const farmTraces: Feature = (platform) => {
  farmRegister<FarmHarvest>(platform, 'tJyztPlantHarvest', {
    rows: harvests,
    given: () => ({ qrFlag: 0 }),
    take: takeHarvest,
    added: (harvest) => traces.unshift(traceOf(harvest, newId())),
    removed: dropTraces,
    show: showHarvest,
    list: { where: { dkIds: (row, ids) => sharePlot(row.dkIds, ids) } },
    serves: ['remove'],
  })

  // Needs no login: the QR code on a bag opens it.
  platform.get('/portal/api/app/tJyztPlantHarvest/getBackTrack', (request) => {
    const harvest = harvests.find(({ id }) => id === textsOf(request).id)
    const trace = traces.find(({ harvestId }) => harvestId === harvest?.id)
    if (!harvest || !trace) throw new Refusal('该产品的溯源信息不存在')
    harvest.qrFlag = 1
    return ok({
      traceSource: showTrace(trace),
      detection: papersOf(trace.id),
      tdzyList: farmLand
        .filter(({ id }) => sharePlot(harvest.dkIds, id))
        .map(({ zymc, address, jd, wd, kjwz }) => ({ zymc, address, jd, wd, kjwz })),
      farmingList: traceSteps
        .filter(({ plantRecords }) => plantRecords.some(({ id }) => id === harvest.plantId))
        .map(showWork),
      tJyglJyzt: producer(harvest.jyztId),
    })
  })

  const told = farmRegister<FarmTrace>(platform, 'tJyztTraceSource', {
    rows: traces,
    time: 'createTime',
    show: showTrace,
    list: { contains: ['name'] },
    serves: ['detail', 'update'],
  })

  const papers = resource<FarmPaper>(platform, {
    rows: detections,
    editor: (person, { jyztId }) => mayKeep(person, jyztId),
    take(sent, person) {
      if (!mayKeep(person, sent.jyztId)) throw new Refusal('您没有权限修改该经营主体的信息')
      return { ...sent, type: Number(sent.type) }
    },
    review: {
      waiting: { auditStatus: 1 },
      passed: { auditStatus: 3 },
      refused: { auditStatus: 2 },
    },
    add: '/portal/api/app/tJyztDetection',
    update: '/portal/api/app/tJyztDetection',
    remove: '/portal/api/app/tJyztDetection/:id',
  })
  platform.get('/portal/api/app/tJyztDetection/list', (request) => {
    const person = loggedIn(request)
    const { jyztId, traceSourceId, ...asked } = textsOf(request)
    if (!mayKeep(person, jyztId)) throw new Refusal('您没有权限查看该经营主体')
    // Without a trace id, marks the papers attached to any trace.
    const shown = traces
      .filter(({ id }) => !traceSourceId || id === traceSourceId)
      .flatMap(({ id }) => papersOf(id))
    const own = detections.filter((paper) => paper.jyztId === jyztId)
    return ok(
      answerList(own, { equals: ['type', 'auditStatus'] }, asked, person, (paper) => ({
        ...paper,
        isOption: shown.includes(paper) ? 1 : 0,
      })),
    )
  })
  platform.put('/portal/api/app/tJyztDetection/optionDetection', (request) => {
    const paper = papers.own(request)
    const trace = told.own(request, 'traceSourceId')
    if (paper.auditStatus !== 3) throw new Refusal('审核通过后才能选用')
    toggleAttached(trace.id, paper)
    return ok()
  })
}
