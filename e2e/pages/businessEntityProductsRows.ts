import type { FetchFirstRow, PageRows } from '../pageTable'

const entity = '1760000000000000003'
const editedProduct = async (first: FetchFirstRow) => ({
  formData: {
    ...(await first(`/portal/api/mh/tJyztCp/getJyztCpListByJyztId?id=${entity}&pageNum=1`)),
    type: 2,
  },
})

const fetchFirstSale = (first: FetchFirstRow) =>
  first(`/portal/api/app/tJyztCpSales/getPageListByBusinessId?businessId=${entity}&pageNum=1`)

const apiPath = '/portal/api/app'
const fetchFirstTrace = (first: FetchFirstRow) =>
  first(`${apiPath}/tJyztTraceSource/list?jyztId=${entity}&pageNum=1`)
const harvestQuery = async (first: FetchFirstRow) => ({
  harvestId: (await fetchFirstTrace(first)).harvestId,
})
const certificateQuery = (zsType: string) => async (first: FetchFirstRow) => ({
  traceSourceId: (await fetchFirstTrace(first)).id,
  zsType,
})

export default {
  'pages/traceSourceH5': { query: harvestQuery, isStandalone: true },
  'pages/businessEntity/farmManage/farmManageMenu/traceSource': { query: harvestQuery },
  'pages/businessEntity/farmManage/farmManageMenu/traceSourceList': {},
  'pages/businessEntity/farmManage/farmManageMenu/traceSourceEdit': {
    query: async (first) => ({ id: (await fetchFirstTrace(first)).id }),
  },
  'pages/businessEntity/farmManage/farmManageMenu/traceSourceShare': {
    query: async (first) => ({ info: await fetchFirstTrace(first) }),
  },
  'pages/businessEntity/farmManage/farmManageMenu/tSPlantInfoForm': {
    query: async (first) => ({ formData: { ...(await fetchFirstTrace(first)), type: 2 } }),
    worksWithoutServer: true,
  },
  'pages/businessEntity/farmManage/farmManageMenu/tSPlantStep': {
    query: async (first) => ({ plantId: (await fetchFirstTrace(first)).plantId }),
  },
  'pages/businessEntity/farmManage/farmManageMenu/greenFoodCertificateList': {
    query: certificateQuery('1'),
  },
  'pages/businessEntity/farmManage/farmManageMenu/greenFoodCertificateForm': {
    query: { formData: { type: 1, zsType: '1' } },
    worksWithoutServer: true,
  },
  'pages/businessEntity/farmManage/farmManageMenu/testingReportList': {
    query: certificateQuery('3'),
  },
  'pages/businessEntity/farmManage/farmManageMenu/testingReportForm': {
    query: async (first) => ({
      formData: {
        ...(await first(`${apiPath}/tJyztDetection/list?jyztId=${entity}&type=3&pageNum=1`)),
        type: 2,
        zsType: '3',
      },
    }),
    worksWithoutServer: true,
  },
  'pages/businessEntity/my/productInfo': {},
  'pages/businessEntity/my/productInfoForm': { query: editedProduct },
  'pages/businessEntity/farmManage/farmManageMenu/farmProductInfoForm': { query: editedProduct },
  'pages/businessEntity/farmManage/farmManageMenu/productStore': {},
  'pages/businessEntity/farmManage/productAndSales/index': {},
  'pages/businessEntity/my/sales': {},
  'pages/businessEntity/my/salesForm': {
    query: async (first) => ({ formDatas: { ...(await fetchFirstSale(first)), type: 2 } }),
  },
  'pages/businessEntity/farmManage/farmManageMenu/salesList': {},
  'pages/businessEntity/farmManage/farmManageMenu/salesForm': {
    query: async (first) => ({ id: (await fetchFirstSale(first)).id }),
  },
} satisfies PageRows
