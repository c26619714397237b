/*
 * Rows for the pages of a business entity that are opened with loginAs 'nobody'. The two detail
 * pages get their id from the first row of a list; the info page has a fixed one.
 */
import type { PageRows } from '../pageTable'

const productsPath = '/portal/api/mh/tJyztCp/selectGoodProduct?page=1'
const needsPath = '/portal/api/mh/tJyglJyzt/productionNeeds?page=1&productionNeedsType=wz'

export default {
  'pages/businessEntity/businessEntitys/businessInfo/index': {
    loginAs: 'nobody',
    query: { id: '1760000000000000003' },
  },
  'pages/businessEntity/home/goodProduct': { loginAs: 'nobody' },
  'pages/businessEntity/home/productDetail': {
    loginAs: 'nobody',
    // The page's id is the row's productId, which is a different field from the row's own id.
    query: async (fetchFirstRow) => ({ id: (await fetchFirstRow(productsPath)).productId }),
  },
  'pages/businessEntity/home/productionDemand': { loginAs: 'nobody' },
  'pages/businessEntity/home/demandDetail': {
    loginAs: 'nobody',
    query: async (fetchFirstRow) => ({
      suppliesId: (await fetchFirstRow(needsPath)).suppliesId,
      type: 'wz',
    }),
  },
} satisfies PageRows
