/*
 * Rows for the pages on supply and sales of farm products. Public lists are opened with loginAs
 * 'nobody', while the purchase detail uses 'plain' and fetches the first buying lead for its id.
 * The match list has a fixed type instead.
 */
import type { PageRows } from '../pageTable'

const leadsPath = '/portal/api/app/tJyztBuyingLeads/list?pageNum=1'

export default {
  'pages/farmProductSupplyAndSales/home/index': { loginAs: 'nobody' },
  'pages/farmProductSupplyAndSales/home/supplyList': { loginAs: 'nobody' },
  'pages/farmProductSupplyAndSales/home/purchaseList': { loginAs: 'nobody' },
  'pages/farmProductSupplyAndSales/home/purchaseDetail': {
    loginAs: 'plain',
    query: async (fetchFirstRow) => ({ id: (await fetchFirstRow(leadsPath)).id }),
  },
  'pages/farmProductSupplyAndSales/my/myProduct': {},
  'pages/farmProductSupplyAndSales/my/buyingLeads': {},
  'pages/farmProductSupplyAndSales/my/matchList': { query: { type: '0103' } },
  'pages/farmProductSupplyAndSales/my/myCollection': {},
  'pages/farmProductSupplyAndSales/productManage': {},
} satisfies PageRows
