import type { EntityRecordLoader } from '@/api/client/recordTypes'
import { getFarmInputs } from '@/api/farm/farmInputCalls'
import { listPlots } from '@/api/farm/farmPlotCalls'
import { getTraceSteps, type PlantingOnPlot } from '@/api/farm/farmWorkCalls'
import { getPlantings } from '@/api/farm/plantingCalls'
import { getDetections, getPublicTrace, getTrace } from '@/api/farm/traceCalls'
import { listBuyingLeads } from '@/api/market/entityProductCalls'
import { listMaterialPosts } from '@/api/market/materialPostCalls'
import { listGrants, listInsurances, listLoans } from '@/api/money/entityFinanceCalls'
import {
  listFixedAssets,
  listLand,
  listMachinery,
  listMembers,
  listOutsideServices,
  listProductionMaterials,
  listTechnicalServices,
} from '@/api/people/entityRegisterCalls'
import type { RecordFinder, RecordFinders } from '@/app/featurePackage'
import {
  findExisting,
  findExistingOrNew,
  findOwnRow,
  readRecordReply,
} from '@/components/page/recordFinders'
import { plotRowOf } from './plots/plotRow'
import { splitPlantingByPlot } from './traces/splitPlantingByPlot'
import { shareInfoOf } from './traces/traceShareInfo'

/** Creates the finder for the form of a register. It looks for the record in the register's list. */
const createRegisterFinder = <Row extends { id: string }>(list: EntityRecordLoader<Row>) => ({
  formDatas: findExistingOrNew(findOwnRow(list)),
})

const findPlanting = findOwnRow((page, jyztId) => getPlantings({ ...page, jyztId, endFlag: '' }))
const findPlot = findOwnRow(listPlots)

/**
 * Loads a certificate or test report. Searches only those of the link's `zsType`, because the form saves that type with
 * the record.
 */
const findPaper: RecordFinder = async (linkedRecord) => {
  const zsType = String(linkedRecord.zsType)
  const findOfType = findOwnRow((page, jyztId) => getDetections({ ...page, jyztId, type: zsType }))
  const record = await findExistingOrNew(findOfType)(linkedRecord)
  return record && { ...record, zsType }
}

/** Loads the planting for which the form adds a traceability step: the user can't select another one there. */
const findStepPlanting: RecordFinder = async (linkedRecord) => {
  const [first] = (linkedRecord.formPlantRecords ?? []) as PlantingOnPlot[]
  if (!first) return {}
  const planting = (await readRecordReply(getTraceSteps(first.id)))?.plantRecords
  return planting && { formPlantRecords: splitPlantingByPlot(planting) }
}

/**
 * Loads the poster's data from the harvest that its QR code opens. A link must not set the text of a printed poster.
 */
const findPosterInfo: RecordFinder = async (linkedRecord) => {
  const harvestId = String(linkedRecord.harvestId)
  const trace = await readRecordReply(getPublicTrace({ id: harvestId }))
  return trace && shareInfoOf(harvestId, trace)
}

export default {
  'pages/businessEntity/my/landMap': { formDatas: findExisting(findOwnRow(listLand)) },
  'pages/businessEntity/my/landInfoForm': createRegisterFinder(listLand),
  'pages/businessEntity/my/fixedAssetForm': createRegisterFinder(listFixedAssets),
  'pages/businessEntity/my/productionMaterialsForm': createRegisterFinder(listProductionMaterials),
  'pages/businessEntity/my/machineryInfoForm': createRegisterFinder(listMachinery),
  'pages/businessEntity/my/loanInfoForm': createRegisterFinder(listLoans),
  'pages/businessEntity/my/grantInfoForm': createRegisterFinder(listGrants),
  'pages/businessEntity/my/insuranceInfoForm': createRegisterFinder(listInsurances),
  'pages/businessEntity/my/memberInfoForm': createRegisterFinder(listMembers),
  'pages/businessEntity/my/materialNeedsForm': createRegisterFinder(listMaterialPosts),
  'pages/businessEntity/my/servicesForm': createRegisterFinder(listTechnicalServices),
  'pages/businessEntity/my/externalServicesForm': createRegisterFinder(listOutsideServices),
  'pages/businessEntity/my/procurementNeedForm': {
    formData: findExistingOrNew(findOwnRow(listBuyingLeads)),
  },
  'pages/businessEntity/farmManage/myPlot/plotDetail': {
    plotMsg: findExisting(async (id) => {
      const record = await findPlot(id)
      return record && plotRowOf(record)
    }),
  },
  'pages/businessEntity/farmManage/farmManageMenu/startPlantForm': {
    formData: findExistingOrNew(findPlanting),
  },
  'pages/businessEntity/farmManage/farmManageMenu/harvestForm': {
    formData: findExisting(findPlanting),
  },
  'pages/businessEntity/farmManage/farmManageMenu/farmingDetail': { formData: findStepPlanting },
  'pages/businessEntity/farmManage/farmManageMenu/inputRegisterForm': {
    formData: findExistingOrNew(findOwnRow((page, jyztId) => getFarmInputs({ ...page, jyztId }))),
  },
  'pages/businessEntity/farmManage/farmManageMenu/traceSourceShare': { info: findPosterInfo },
  'pages/businessEntity/farmManage/farmManageMenu/tSPlantInfoForm': {
    formData: findExisting((id) => readRecordReply(getTrace(id))),
  },
  'pages/businessEntity/farmManage/farmManageMenu/greenFoodCertificateForm': {
    formData: findPaper,
  },
  'pages/businessEntity/farmManage/farmManageMenu/testingReportForm': { formData: findPaper },
} satisfies RecordFinders
