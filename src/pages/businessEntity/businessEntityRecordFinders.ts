import type { EntityList } from '@/api/client/recordTypes'
import { getFarmInputs } from '@/api/farm/farmInputCalls'
import { plotsOf } from '@/api/farm/farmPlotCalls'
import { getTraceSteps, type WorkedPlanting } from '@/api/farm/farmWorkCalls'
import { getPlantings } from '@/api/farm/plantingCalls'
import { getDetections, getPublicTrace, getTrace } from '@/api/farm/traceCalls'
import { buyingLeadsOf } from '@/api/market/entityProductCalls'
import { materialPostsOf } from '@/api/market/materialPostCalls'
import { grantsOf, insurancesOf, loansOf } from '@/api/money/entityFinanceCalls'
import {
  fixedAssetsOf,
  landOf,
  machineryOf,
  membersOf,
  outsideServicesOf,
  productionMaterialsOf,
  technicalServicesOf,
} from '@/api/people/entityRegisterCalls'
import type { RecordFinder, RecordFinders } from '@/app/featurePackage'
import { existing, existingOrNew, found, ownRow } from '@/components/page/recordFinders'
import { plotRowOf } from './plots/plotRow'
import { plotByPlot } from './traces/plotByPlot'
import { shareInfoOf } from './traces/traceShareInfo'

/** Finder for a register's form, which gets its record from the list of that register. */
const rowOf = <Row extends { id: string }>(list: EntityList<Row>) => ({
  formDatas: existingOrNew(ownRow(list)),
})

const plantingRow = ownRow((page, jyztId) => getPlantings({ ...page, jyztId, endFlag: '' }))
const plotRow = ownRow(plotsOf)

/** Searches only records of the given `zsType`, because the form saves that type with the record. */
const paper: RecordFinder = async (named) => {
  const zsType = String(named.zsType)
  const ofKind = ownRow((page, jyztId) => getDetections({ ...page, jyztId, type: zsType }))
  const record = await existingOrNew(ofKind)(named)
  return record && { ...record, zsType }
}

/** Finds the planting that gets a new traceability step: the form can't select another. */
const workedPlantings: RecordFinder = async (named) => {
  const [first] = (named.formPlantRecords ?? []) as WorkedPlanting[]
  if (!first) return {}
  const planting = (await found(getTraceSteps(first.id)))?.plantRecords
  return planting && { formPlantRecords: plotByPlot(planting) }
}

/**
 * Loads the text from the harvest that the poster's QR code links to: a link must not set the text of a printed poster.
 */
const poster: RecordFinder = async (named) => {
  const harvestId = String(named.harvestId)
  const trace = await found(getPublicTrace({ id: harvestId }))
  return trace && shareInfoOf(harvestId, trace)
}

export default {
  'pages/businessEntity/my/landMap': { formDatas: existing(ownRow(landOf)) },
  'pages/businessEntity/my/landInfoForm': rowOf(landOf),
  'pages/businessEntity/my/fixedAssetForm': rowOf(fixedAssetsOf),
  'pages/businessEntity/my/productionMaterialsForm': rowOf(productionMaterialsOf),
  'pages/businessEntity/my/machineryInfoForm': rowOf(machineryOf),
  'pages/businessEntity/my/loanInfoForm': rowOf(loansOf),
  'pages/businessEntity/my/grantInfoForm': rowOf(grantsOf),
  'pages/businessEntity/my/insuranceInfoForm': rowOf(insurancesOf),
  'pages/businessEntity/my/memberInfoForm': rowOf(membersOf),
  'pages/businessEntity/my/materialNeedsForm': rowOf(materialPostsOf),
  'pages/businessEntity/my/servicesForm': rowOf(technicalServicesOf),
  'pages/businessEntity/my/externalServicesForm': rowOf(outsideServicesOf),
  'pages/businessEntity/my/procurementNeedForm': { formData: existingOrNew(ownRow(buyingLeadsOf)) },
  'pages/businessEntity/farmManage/myPlot/plotDetail': {
    plotMsg: existing(async (id) => {
      const record = await plotRow(id)
      return record && plotRowOf(record)
    }),
  },
  'pages/businessEntity/farmManage/farmManageMenu/startPlantForm': {
    formData: existingOrNew(plantingRow),
  },
  'pages/businessEntity/farmManage/farmManageMenu/harvestForm': { formData: existing(plantingRow) },
  'pages/businessEntity/farmManage/farmManageMenu/farmingDetail': { formData: workedPlantings },
  'pages/businessEntity/farmManage/farmManageMenu/inputRegisterForm': {
    formData: existingOrNew(ownRow((page, jyztId) => getFarmInputs({ ...page, jyztId }))),
  },
  'pages/businessEntity/farmManage/farmManageMenu/traceSourceShare': { info: poster },
  'pages/businessEntity/farmManage/farmManageMenu/tSPlantInfoForm': {
    formData: existing((id) => found(getTrace(id))),
  },
  'pages/businessEntity/farmManage/farmManageMenu/greenFoodCertificateForm': { formData: paper },
  'pages/businessEntity/farmManage/farmManageMenu/testingReportForm': { formData: paper },
} satisfies RecordFinders
