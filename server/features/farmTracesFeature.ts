import { canEditEntity } from '../core/addEntityRegisterRoutes'
import { addResourceRoutes } from '../core/addResourceRoutes'
import { createListData } from '../core/listing'
import { type Feature, readParams, requireUser } from '../core/platform'
import { createId, ok, RequestError } from '../core/reply'
import { entities } from '../data/entities'
import { entityCertifications } from '../data/entityCertifications'
import { getAdditions } from '../data/entityHomepages'
import { getClassNames, hasCommonId, plantings } from '../data/farmPlantingsSamples'
import { farmLandRecords, toPlotNames } from '../data/farmPlots'
import {
  createTrace,
  deleteOrphanTraces,
  type FarmDocument,
  farmDocuments,
  type FarmHarvest,
  type FarmTrace,
  getDocuments,
  harvests,
  toggleDocument,
  traces,
} from '../data/farmTracesSamples'
import { traceSteps } from '../data/farmWorkSamples'
import { toWorkOutput } from './farmRecordsFeature'
import { addFarmRegisterRoutes, requireOwnPlots } from './farmRegister'

const toHarvestOutput = (harvest: FarmHarvest) => {
  const planting = plantings.find(({ id }) => id === harvest.plantId)
  return {
    ...harvest,
    ...getClassNames(planting?.classify),
    name: planting?.name ?? '',
    classify: planting?.classify ?? '',
    image: planting?.image ?? '',
    dkIdsStr: toPlotNames(harvest.dkIds),
    traceSourceId: traces.find(({ harvestId }) => harvestId === harvest.id)?.id ?? '',
  }
}

const toTraceOutput = (trace: FarmTrace) => ({
  ...trace,
  ...getClassNames(trace.classify),
  harvestTime: harvests.find(({ id }) => id === trace.harvestId)?.harvestTime ?? '',
  image: trace.pictures[0] ?? '',
  ...Object.fromEntries(getDocuments(trace.id).map(({ id, type }) => [`detection${type}`, id])),
})

/**
 * Throws if the harvest belongs to another farm. Removes the documents that a form sends back: only `optionDetection`
 * attaches and detaches them.
 */
function toStoredTrace(input: Partial<FarmTrace>) {
  const harvest = harvests.find(({ id }) => id === input.harvestId)
  if (harvest?.jyztId !== input.jyztId) throw new RequestError('收获记录不存在', 206)
  return Object.fromEntries(
    Object.entries(input).filter(([field]) => !field.startsWith('detection')),
  ) as Partial<FarmTrace>
}

/** Returns the public data of an entity. */
function getProducer(id: string) {
  const certification = entityCertifications.find((entity) => entity.id === id)!
  const page = entities.find((entity) => entity.id === id)
  const { name, xz, fddbr, zczb, createdate, addr, yyzzzp, lxdh } = certification
  const bz = page ? getAdditions(page).shortIntroduce : ''
  return { jyztmc: name, bz, xz, fddbr, zczb, createdate, addr, yyzzzp, lxdh }
}

/** Throws if the harvest's planting belongs to another farm or has already ended. */
function validateHarvest(input: Partial<FarmHarvest>) {
  const planting = plantings.find(({ id }) => id === input.plantId)
  if (planting?.jyztId !== input.jyztId) throw new RequestError('种养记录不存在', 206)
  if (planting?.endFlag) throw new RequestError('该品种已结束种养', 206)
  return requireOwnPlots(input)
}

/** Serves harvests, their certificates and the public trace. */
export const addFarmTraceRoutes: Feature = (platform) => {
  addFarmRegisterRoutes<FarmHarvest>(platform, 'tJyztPlantHarvest', {
    rows: harvests,
    serverFields: () => ({ qrFlag: 0 }),
    convertInput: validateHarvest,
    onAdded: (harvest) => traces.unshift(createTrace(harvest, createId())),
    onRemoved: deleteOrphanTraces,
    convertOutput: toHarvestOutput,
    list: { customFilters: { dkIds: (row, ids) => hasCommonId(row.dkIds, ids) } },
    extraRoutes: ['remove'],
  })

  // Needs no login: the QR code on a bag opens it.
  platform.get('/portal/api/app/tJyztPlantHarvest/getBackTrack', (request) => {
    const harvest = harvests.find(({ id }) => id === readParams(request).id)
    const trace = traces.find(({ harvestId }) => harvestId === harvest?.id)
    if (!harvest || !trace) throw new RequestError('该产品的溯源信息不存在')
    harvest.qrFlag = 1
    return ok({
      traceSource: toTraceOutput(trace),
      detection: getDocuments(trace.id),
      tdzyList: farmLandRecords
        .filter(({ id }) => hasCommonId(harvest.dkIds, id))
        .map(({ zymc, address, jd, wd, kjwz }) => ({ zymc, address, jd, wd, kjwz })),
      farmingList: traceSteps
        .filter(({ plantRecords }) => plantRecords.some(({ id }) => id === harvest.plantId))
        .map(toWorkOutput),
      tJyglJyzt: getProducer(harvest.jyztId),
    })
  })

  const traceResource = addFarmRegisterRoutes<FarmTrace>(platform, 'tJyztTraceSource', {
    rows: traces,
    createdAtField: 'createTime',
    convertInput: toStoredTrace,
    convertOutput: toTraceOutput,
    list: { textFilters: ['name'] },
    extraRoutes: ['detail', 'update'],
  })

  const documentResource = addResourceRoutes<FarmDocument>(platform, {
    rows: farmDocuments,
    canEdit: (person, { jyztId }) => canEditEntity(person, jyztId),
    convertInput: (input) => ({ ...input, type: Number(input.type) }),
    review: {
      pending: { auditStatus: 1 },
      approved: { auditStatus: 3 },
      rejected: { auditStatus: 2 },
    },
    add: '/portal/api/app/tJyztDetection',
    update: '/portal/api/app/tJyztDetection',
    remove: '/portal/api/app/tJyztDetection/:id',
  })
  platform.get('/portal/api/app/tJyztDetection/list', (request) => {
    const person = requireUser(request)
    const { jyztId, traceSourceId, ...listParams } = readParams(request)
    if (!canEditEntity(person, jyztId)) throw new RequestError('您没有权限查看该经营主体')
    // Documents that the requested trace uses; without a trace id, those that any trace uses.
    const attachedDocuments = traces
      .filter(({ id }) => !traceSourceId || id === traceSourceId)
      .flatMap(({ id }) => getDocuments(id))
    const ownDocuments = farmDocuments.filter((farmDocument) => farmDocument.jyztId === jyztId)
    return ok(
      createListData(
        ownDocuments,
        { exactFilters: ['type', 'auditStatus'] },
        listParams,
        person,
        (farmDocument) => ({
          ...farmDocument,
          isOption: attachedDocuments.includes(farmDocument) ? 1 : 0,
        }),
      ),
    )
  })
  platform.put('/portal/api/app/tJyztDetection/optionDetection', (request) => {
    const farmDocument = documentResource.requireEditable(request)
    const trace = traceResource.requireEditable(request, 'traceSourceId')
    if (farmDocument.jyztId !== trace.jyztId)
      throw new RequestError('只能选用该经营主体自己的证书和报告')
    const isCertificate = Number(farmDocument.type) < 3
    if (isCertificate && farmDocument.auditStatus !== 3)
      throw new RequestError('审核通过后才能选用')
    toggleDocument(trace.id, farmDocument)
    return ok()
  })
}
