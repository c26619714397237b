import type { EntityList } from '@/api/client/recordTypes'
import { getFarmInputs } from '@/api/farm/farmInputCalls'
import { listPlots } from '@/api/farm/farmPlotCalls'
import { getTraceSteps, type WorkedPlanting } from '@/api/farm/farmWorkCalls'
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

/** Creates the finder for a register's form. It searches the register's list. */
const registerFinder = <Row extends { id: string }>(list: EntityList<Row>) => ({
  formDatas: findExistingOrNew(findOwnRow(list)),
})

const findPlanting = findOwnRow((page, jyztId) => getPlantings({ ...page, jyztId, endFlag: '' }))
const findPlot = findOwnRow(listPlots)

/** Searches only records of the given `zsType`, because the form saves that type with the record. */
const findPaper: RecordFinder = async (named) => {
  const zsType = String(named.zsType)
  const findOfType = findOwnRow((page, jyztId) => getDetections({ ...page, jyztId, type: zsType }))
  const record = await findExistingOrNew(findOfType)(named)
  return record && { ...record, zsType }
}

/** Finds the planting that gets a new traceability step: the form can't select another. */
const findWorkedPlantings: RecordFinder = async (named) => {
  const [first] = (named.formPlantRecords ?? []) as WorkedPlanting[]
  if (!first) return {}
  const planting = (await readRecordReply(getTraceSteps(first.id)))?.plantRecords
  return planting && { formPlantRecords: splitPlantingByPlot(planting) }
}

/**
 * Loads the text from the harvest that the poster's QR code links to: a link must not set the text of a printed poster.
 */
const findPosterInfo: RecordFinder = async (named) => {
  const harvestId = String(named.harvestId)
  const trace = await readRecordReply(getPublicTrace({ id: harvestId }))
  return trace && shareInfoOf(harvestId, trace)
}

export default {
  'pages/businessEntity/my/landMap': { formDatas: findExisting(findOwnRow(listLand)) },
  'pages/businessEntity/my/landInfoForm': registerFinder(listLand),
  'pages/businessEntity/my/fixedAssetForm': registerFinder(listFixedAssets),
  'pages/businessEntity/my/productionMaterialsForm': registerFinder(listProductionMaterials),
  'pages/businessEntity/my/machineryInfoForm': registerFinder(listMachinery),
  'pages/businessEntity/my/loanInfoForm': registerFinder(listLoans),
  'pages/businessEntity/my/grantInfoForm': registerFinder(listGrants),
  'pages/businessEntity/my/insuranceInfoForm': registerFinder(listInsurances),
  'pages/businessEntity/my/memberInfoForm': registerFinder(listMembers),
  'pages/businessEntity/my/materialNeedsForm': registerFinder(listMaterialPosts),
  'pages/businessEntity/my/servicesForm': registerFinder(listTechnicalServices),
  'pages/businessEntity/my/externalServicesForm': registerFinder(listOutsideServices),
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
  'pages/businessEntity/farmManage/farmManageMenu/farmingDetail': { formData: findWorkedPlantings },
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
