import type { FirstRow, PageRows } from '../pageTable'

const entity = '1760000000000000003'
const editedProduct = async (first: FirstRow) => ({
  formData: {
    ...(await first(`/portal/api/mh/tJyztCp/getJyztCpListByJyztId?id=${entity}&pageNum=1`)),
    type: 2,
  },
})

const firstSale = (first: FirstRow) =>
  first(`/portal/api/app/tJyztCpSales/getPageListByBusinessId?businessId=${entity}&pageNum=1`)

const farm = '/portal/api/app'
const firstTrace = (first: FirstRow) =>
  first(`${farm}/tJyztTraceSource/list?jyztId=${entity}&pageNum=1`)
const harvestId = async (first: FirstRow) => ({ harvestId: (await firstTrace(first)).harvestId })
const papersOf = (zsType: string) => async (first: FirstRow) => ({
  traceSourceId: (await firstTrace(first)).id,
  zsType,
})

export default {
  'pages/traceSourceH5': { query: harvestId, standsAlone: true },
  'pages/businessEntity/farmManage/farmManageMenu/traceSource': { query: harvestId },
  'pages/businessEntity/farmManage/farmManageMenu/traceSourceList': {},
  'pages/businessEntity/farmManage/farmManageMenu/traceSourceEdit': {
    query: async (first) => ({ id: (await firstTrace(first)).id }),
  },
  'pages/businessEntity/farmManage/farmManageMenu/traceSourceShare': {
    query: async (first) => ({ info: await firstTrace(first) }),
  },
  'pages/businessEntity/farmManage/farmManageMenu/tSPlantInfoForm': {
    query: async (first) => ({ formData: { ...(await firstTrace(first)), type: 2 } }),
    servesWithoutServer: true,
  },
  'pages/businessEntity/farmManage/farmManageMenu/tSPlantStep': {
    query: async (first) => ({ plantId: (await firstTrace(first)).plantId }),
  },
  'pages/businessEntity/farmManage/farmManageMenu/greenFoodCertificateList': {
    query: papersOf('1'),
  },
  'pages/businessEntity/farmManage/farmManageMenu/greenFoodCertificateForm': {
    query: { formData: { type: 1, zsType: '1' } },
    servesWithoutServer: true,
  },
  'pages/businessEntity/farmManage/farmManageMenu/testingReportList': { query: papersOf('3') },
  'pages/businessEntity/farmManage/farmManageMenu/testingReportForm': {
    query: async (first) => ({
      formData: {
        ...(await first(`${farm}/tJyztDetection/list?jyztId=${entity}&type=3&pageNum=1`)),
        type: 2,
        zsType: '3',
      },
    }),
    servesWithoutServer: true,
  },
  'pages/businessEntity/my/productInfo': {},
  'pages/businessEntity/my/productInfoForm': { query: editedProduct },
  'pages/businessEntity/farmManage/farmManageMenu/farmProductInfoForm': { query: editedProduct },
  'pages/businessEntity/farmManage/farmManageMenu/productStore': {},
  'pages/businessEntity/farmManage/productAndSales/index': {},
  'pages/businessEntity/my/sales': {},
  'pages/businessEntity/my/salesForm': {
    query: async (first) => ({ formDatas: { ...(await firstSale(first)), type: 2 } }),
  },
  'pages/businessEntity/farmManage/farmManageMenu/salesList': {},
  'pages/businessEntity/farmManage/farmManageMenu/salesForm': {
    query: async (first) => ({ id: (await firstSale(first)).id }),
  },
} satisfies PageRows
