import { canEditEntity } from '../core/addEntityRegisterRoutes'
import { addResourceRoutes } from '../core/addResourceRoutes'
import { answerList } from '../core/listing'
import { type Feature, readParams, requireUser } from '../core/platform'
import { newId, ok, RequestError } from '../core/reply'
import { entities } from '../data/entities'
import { getAdditions } from '../data/entityHomepages'
import { classNames, hasCommonId, plantings } from '../data/farmPlantingsSamples'
import { farmLand, plotNames } from '../data/farmPlots'
import {
  createTrace,
  deleteOrphanTraces,
  detections,
  type FarmDocument,
  type FarmHarvest,
  type FarmTrace,
  getDocuments,
  harvests,
  toggleDocument,
  traces,
} from '../data/farmTracesSamples'
import { traceSteps } from '../data/farmWorkSamples'
import { registrations } from '../data/registrations'
import { showWork } from './farmRecordsFeature'
import { farmRegister, requireOwnPlots } from './farmRegister'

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
  ...Object.fromEntries(getDocuments(trace.id).map(({ id, type }) => [`detection${type}`, id])),
})

/** Returns the public data of an entity. */
function producer(id: string) {
  const registration = registrations.find((entity) => entity.id === id)!
  const page = entities.find((entity) => entity.id === id)
  const { name, xz, fddbr, zczb, createdate, addr, yyzzzp, lxdh } = registration
  const bz = page ? getAdditions(page).shortIntroduce : ''
  return { jyztmc: name, bz, xz, fddbr, zczb, createdate, addr, yyzzzp, lxdh }
}

/** Throws if the planting has already ended. */
function prepareHarvest(sent: Partial<FarmHarvest>) {
  const planting = plantings.find(({ id }) => id === sent.plantId)
  if (planting?.jyztId !== sent.jyztId) throw new RequestError('种养记录不存在', 206)
  if (planting?.endFlag) throw new RequestError('该品种已结束种养', 206)
  return requireOwnPlots(sent)
}

/** Serves harvests, their certificates and the public trace. */
export const farmTraces: Feature = (platform) => {
  farmRegister<FarmHarvest>(platform, 'tJyztPlantHarvest', {
    rows: harvests,
    serverFields: () => ({ qrFlag: 0 }),
    convertInput: prepareHarvest,
    onAdded: (harvest) => traces.unshift(createTrace(harvest, newId())),
    onRemoved: deleteOrphanTraces,
    show: showHarvest,
    list: { customFilters: { dkIds: (row, ids) => hasCommonId(row.dkIds, ids) } },
    serves: ['remove'],
  })

  // Needs no login: the QR code on a bag opens it.
  platform.get('/portal/api/app/tJyztPlantHarvest/getBackTrack', (request) => {
    const harvest = harvests.find(({ id }) => id === readParams(request).id)
    const trace = traces.find(({ harvestId }) => harvestId === harvest?.id)
    if (!harvest || !trace) throw new RequestError('该产品的溯源信息不存在')
    harvest.qrFlag = 1
    return ok({
      traceSource: showTrace(trace),
      detection: getDocuments(trace.id),
      tdzyList: farmLand
        .filter(({ id }) => hasCommonId(harvest.dkIds, id))
        .map(({ zymc, address, jd, wd, kjwz }) => ({ zymc, address, jd, wd, kjwz })),
      farmingList: traceSteps
        .filter(({ plantRecords }) => plantRecords.some(({ id }) => id === harvest.plantId))
        .map(showWork),
      tJyglJyzt: producer(harvest.jyztId),
    })
  })

  const traceResource = farmRegister<FarmTrace>(platform, 'tJyztTraceSource', {
    rows: traces,
    createdAtField: 'createTime',
    show: showTrace,
    list: { textFilters: ['name'] },
    serves: ['detail', 'update'],
  })

  const paperResource = addResourceRoutes<FarmDocument>(platform, {
    rows: detections,
    canEdit: (person, { jyztId }) => canEditEntity(person, jyztId),
    convertInput(sent, person) {
      if (!canEditEntity(person, sent.jyztId))
        throw new RequestError('您没有权限修改该经营主体的信息')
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
    const person = requireUser(request)
    const { jyztId, traceSourceId, ...asked } = readParams(request)
    if (!canEditEntity(person, jyztId)) throw new RequestError('您没有权限查看该经营主体')
    // Without a trace id, marks documents attached to any trace.
    const attachedPapers = traces
      .filter(({ id }) => !traceSourceId || id === traceSourceId)
      .flatMap(({ id }) => getDocuments(id))
    const ownPapers = detections.filter((paper) => paper.jyztId === jyztId)
    return ok(
      answerList(ownPapers, { exactFilters: ['type', 'auditStatus'] }, asked, person, (paper) => ({
        ...paper,
        isOption: attachedPapers.includes(paper) ? 1 : 0,
      })),
    )
  })
  platform.put('/portal/api/app/tJyztDetection/optionDetection', (request) => {
    const paper = paperResource.requireEditable(request)
    const trace = traceResource.requireEditable(request, 'traceSourceId')
    if (paper.auditStatus !== 3) throw new RequestError('审核通过后才能选用')
    toggleDocument(trace.id, paper)
    return ok()
  })
}
