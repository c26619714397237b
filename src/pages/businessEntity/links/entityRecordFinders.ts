import { getFarmInputs } from '@/api/farm/farmInputCalls'
import { getPlots } from '@/api/farm/farmPlotCalls'
import { getTraceSteps, type WorkedPlanting } from '@/api/farm/farmWorkCalls'
import { getPlantings } from '@/api/farm/plantingCalls'
import { getDetections, getTrace } from '@/api/farm/traceCalls'
import { getOwnBuyingLeads } from '@/api/market/entityProductCalls'
import { getMaterialPosts } from '@/api/market/materialPostCalls'
import { getGrants, getInsurances, getLoans } from '@/api/money/entityFinanceCalls'
import {
  getExternalServicesList,
  getLandList,
  getMachineryInfoList,
  getMaterialList,
  getMemberList,
  getServicesList,
} from '@/api/people/entityRegisterCalls'
import type { RecordFinder, RecordFinders } from '@/app/featurePackage'
import { existing, existingOrNew, found, ownRow } from '@/components/page/recordFinders'
import { plotRowOf } from '../plots/plotRow'
import { plotByPlot } from '../traces/plotByPlot'

const own = <Row extends { id: string }>(list: Parameters<typeof ownRow<Row>>[0]) =>
  existingOrNew(ownRow(list))

const land = ownRow((page, id) => getLandList({ ...page, id }))
const planting = ownRow((page, jyztId) => getPlantings({ ...page, jyztId, endFlag: '' }))
const plot = ownRow((page, businessId) => getPlots({ ...page, businessId }))

/** Their forms load a stored one themselves. */
const product = existingOrNew(
  async (id) => ({ id }),
  ['mc', 'cpfl', 'pz', 'cldw', 'estimatedOutput'],
)

/** The form stores the kind that it was opened for: a list of that kind holds no paper of another. */
const ofKind = ownRow((page, jyztId, { zsType }) =>
  getDetections({ ...page, jyztId, type: String(zsType) }),
)
const paper = existingOrNew(
  async (id, named) => {
    const record = await ofKind(id, named)
    return record && { ...record, zsType: named.zsType }
  },
  ['zsType'],
)

const workedPlantings: RecordFinder = async (named) => {
  const [first] = (named.formPlantRecords ?? []) as WorkedPlanting[]
  if (!first) return {}
  const planting = (await found(getTraceSteps(first.id)))?.plantRecords
  return planting && { formPlantRecords: plotByPlot(planting) }
}

export default {
  'pages/businessEntity/my/landMap': { formDatas: existing(land) },
  'pages/businessEntity/my/landInfoForm': { formDatas: existingOrNew(land) },
  'pages/businessEntity/my/fixedAssetForm': {
    formDatas: own((page, id) => getMaterialList({ ...page, id, tzlx: '1' })),
  },
  'pages/businessEntity/my/productionMaterialsForm': {
    formDatas: own((page, id) => getMaterialList({ ...page, id, tzlx: '3' })),
  },
  'pages/businessEntity/my/machineryInfoForm': {
    formDatas: own((page, id) => getMachineryInfoList({ ...page, id })),
  },
  'pages/businessEntity/my/loanInfoForm': {
    formDatas: own((page, jyztid) => getLoans({ ...page, jyztid })),
  },
  'pages/businessEntity/my/grantInfoForm': {
    formDatas: own((page, jyztid) => getGrants({ ...page, jyztid })),
  },
  'pages/businessEntity/my/insuranceInfoForm': {
    formDatas: own((page, id) => getInsurances({ ...page, id })),
  },
  'pages/businessEntity/my/memberInfoForm': {
    formDatas: own(({ pageNum: page, pageSize }, businessId) =>
      getMemberList({ page, pageSize, businessId }),
    ),
  },
  'pages/businessEntity/my/materialNeedsForm': {
    formDatas: own((page, jyztid) => getMaterialPosts({ ...page, jyztid })),
  },
  'pages/businessEntity/my/procurementNeedForm': {
    formData: own((page, businessId) => getOwnBuyingLeads({ ...page, businessId })),
  },
  'pages/businessEntity/my/servicesForm': {
    formDatas: own((page, jyztId) => getServicesList({ ...page, jyztId })),
  },
  'pages/businessEntity/my/externalServicesForm': {
    formDatas: own(({ pageNum: page, pageSize }, businessId) =>
      getExternalServicesList({ page, pageSize, businessId }),
    ),
  },
  'pages/businessEntity/my/productInfoForm': { formData: product },
  'pages/businessEntity/farmManage/farmManageMenu/farmProductInfoForm': { formData: product },
  'pages/businessEntity/farmManage/myPlot/plotDetail': {
    plotMsg: existing(async (id, named) => {
      const record = await plot(id, named)
      return record && plotRowOf(record)
    }),
  },
  'pages/businessEntity/farmManage/farmManageMenu/startPlantForm': {
    formData: existingOrNew(planting),
  },
  'pages/businessEntity/farmManage/farmManageMenu/harvestForm': { formData: existing(planting) },
  'pages/businessEntity/farmManage/farmManageMenu/farmingDetail': { formData: workedPlantings },
  'pages/businessEntity/farmManage/farmManageMenu/inputRegisterForm': {
    formData: own((page, jyztId) => getFarmInputs({ ...page, jyztId })),
  },
  'pages/businessEntity/farmManage/farmManageMenu/tSPlantInfoForm': {
    formData: existing((id) => found(getTrace(id))),
  },
  'pages/businessEntity/farmManage/farmManageMenu/greenFoodCertificateForm': { formData: paper },
  'pages/businessEntity/farmManage/farmManageMenu/testingReportForm': { formData: paper },
} satisfies RecordFinders
