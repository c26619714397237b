/*
 * Rows for the product and sales pages of a business entity. Both product forms share
 * editedProduct, which passes on a copy of the first product, and both sales forms start from
 * firstSale.
 */
import type { FirstRow, PageRows } from '../pageTable'

const entity = '1760000000000000003'
const menu = 'pages/businessEntity/farmManage/farmManageMenu'
/**
 * Sets type after the spread, so 2 replaces any type that the product has.
 */
const editedProduct = async (first: FirstRow) => ({
  formData: {
    ...(await first(`/portal/api/mh/tJyztCp/getJyztCpListByJyztId?id=${entity}&pageNum=1`)),
    type: 2,
  },
})

/**
 * Returns the bare row, because its two users need different shapes: one wraps the whole sale in
 * formDatas, the other takes just the id.
 */
const firstSale = (first: FirstRow) =>
  first(`/portal/api/app/tJyztCpSales/getPageListByBusinessId?businessId=${entity}&pageNum=1`)

export default {
  'pages/businessEntity/my/productInfo': {},
  'pages/businessEntity/my/productInfoForm': { query: editedProduct },
  [`${menu}/farmProductInfoForm`]: { query: editedProduct },
  [`${menu}/productStore`]: {},
  'pages/businessEntity/farmManage/productAndSales/index': {},
  'pages/businessEntity/my/sales': {},
  'pages/businessEntity/my/salesForm': {
    query: async (first) => ({ formDatas: { ...(await firstSale(first)), type: 2 } }),
  },
  [`${menu}/salesList`]: {},
  [`${menu}/salesForm`]: { query: async (first) => ({ id: (await firstSale(first)).id }) },
} satisfies PageRows
