/*
 * Rows for the trace source, certificate, product and sales pages of a business entity. Most
 * queries begin with the first trace source, product or sale of the same entity and cut it down to
 * the shape that the page takes, from a single id to the whole row. The small fetch functions hold
 * the paths, so pages that share a record can't drift apart.
 */
import type { FetchFirstRow, PageRows } from '../pageTable'

const entity = '1760000000000000003'
/**
 * Shared by the two product forms. It copies the row and then sets type, so 2 stands even if the
 * product has a type of its own.
 */
const editProductQuery = async (fetchFirstRow: FetchFirstRow) => ({
  formData: {
    ...(await fetchFirstRow(`/portal/api/mh/tJyztCp/getJyztCpListByJyztId?id=${entity}&pageNum=1`)),
    type: 2,
  },
})

const fetchFirstSale = (fetchFirstRow: FetchFirstRow) =>
  fetchFirstRow(
    `/portal/api/app/tJyztCpSales/getPageListByBusinessId?businessId=${entity}&pageNum=1`,
  )

const apiPath = '/portal/api/app'
/**
 * Source of the data for several pages below, each of which takes another part of the row:
 * harvestId, plantId, id or the whole row.
 */
const fetchFirstTrace = (fetchFirstRow: FetchFirstRow) =>
  fetchFirstRow(`${apiPath}/tJyztTraceSource/list?jyztId=${entity}&pageNum=1`)
/**
 * Serves the standalone trace page and the one inside the farm menu, so both show the same
 * harvest.
 */
const harvestQuery = async (fetchFirstRow: FetchFirstRow) => ({
  harvestId: (await fetchFirstTrace(fetchFirstRow)).harvestId,
})
/**
 * The outer call fixes zsType, '1' for the green food list and '3' for the testing report list;
 * the fetch happens when the returned function runs. The row's id is passed as traceSourceId, not
 * as id.
 */
const certificateQuery = (zsType: string) => async (fetchFirstRow: FetchFirstRow) => ({
  traceSourceId: (await fetchFirstTrace(fetchFirstRow)).id,
  zsType,
})

export default {
  'pages/traceSourceH5': { query: harvestQuery, isStandalone: true },
  'pages/businessEntity/farmManage/farmManageMenu/traceSource': { query: harvestQuery },
  'pages/businessEntity/farmManage/farmManageMenu/traceSourceList': {},
  'pages/businessEntity/farmManage/farmManageMenu/traceSourceEdit': {
    query: async (fetchFirstRow) => ({ id: (await fetchFirstTrace(fetchFirstRow)).id }),
  },
  'pages/businessEntity/farmManage/farmManageMenu/traceSourceShare': {
    // This page takes the complete row under info, unchanged, with no type added.
    query: async (fetchFirstRow) => ({ info: await fetchFirstTrace(fetchFirstRow) }),
  },
  'pages/businessEntity/farmManage/farmManageMenu/tSPlantInfoForm': {
    query: async (fetchFirstRow) => ({
      formData: { ...(await fetchFirstTrace(fetchFirstRow)), type: 2 },
    }),
    worksWithoutServer: true,
  },
  'pages/businessEntity/farmManage/farmManageMenu/tSPlantStep': {
    query: async (fetchFirstRow) => ({ plantId: (await fetchFirstTrace(fetchFirstRow)).plantId }),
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
    // Two different types are in play: type=3 in the path filters the list, while type: 2 after
    // the spread is what the form receives. A row that carries type 3 therefore arrives with type
    // 2.
    query: async (fetchFirstRow) => ({
      formData: {
        ...(await fetchFirstRow(
          `${apiPath}/tJyztDetection/list?jyztId=${entity}&type=3&pageNum=1`,
        )),
        type: 2,
        zsType: '3',
      },
    }),
    worksWithoutServer: true,
  },
  'pages/businessEntity/my/productInfo': {},
  'pages/businessEntity/my/productInfoForm': { query: editProductQuery },
  'pages/businessEntity/farmManage/farmManageMenu/farmProductInfoForm': { query: editProductQuery },
  'pages/businessEntity/farmManage/farmManageMenu/productStore': {},
  'pages/businessEntity/farmManage/productAndSales/index': {},
  'pages/businessEntity/my/sales': {},
  'pages/businessEntity/my/salesForm': {
    query: async (fetchFirstRow) => ({
      formDatas: { ...(await fetchFirstSale(fetchFirstRow)), type: 2 },
    }),
  },
  'pages/businessEntity/farmManage/farmManageMenu/salesList': {},
  'pages/businessEntity/farmManage/farmManageMenu/salesForm': {
    // Uses the same sale as the sales form above, but this form takes an id instead of a filled
    // formDatas.
    query: async (fetchFirstRow) => ({ id: (await fetchFirstSale(fetchFirstRow)).id }),
  },
} satisfies PageRows
