/*
 * Rows for the registers of a business entity, mostly in pairs of a list and its form. The list
 * opens without a query, and createEditFormRow builds the form's row from the path of the list's
 * API, so the form opens with the first record. The labour and procurement forms take other shapes
 * and are written out.
 */
import type { FetchFirstRow, PageRow, PageRows } from '../pageTable'

const entity = '1760000000000000003'

/** Returns the row of a form, with the query that the list passes to it when a record is tapped. */
const createEditFormRow = (path: string): PageRow => ({
  // Runs later than createEditFormRow itself, which only stores the path. Since type follows the
  // spread, 2 replaces a type in the fetched record.
  query: async (fetchFirstRow: FetchFirstRow) => ({
    formDatas: { ...(await fetchFirstRow(path)), type: 2 },
  }),
  worksWithoutServer: true,
})

/**
 * Fixed assets and production materials come from the same endpoint and differ only in tzlx, 1 or
 * 3; with the wrong value a form would get a record of the other register. The entity is passed as
 * id, jyztid or businessId, depending on the endpoint, so the parameter names can't be unified.
 */
export default {
  'pages/businessEntity/my/fixedAsset': {},
  'pages/businessEntity/my/fixedAssetForm': createEditFormRow(
    `/portal/api/mh/tJyztScwz/getJyztScwzListByJyztId?tzlx=1&id=${entity}&pageNum=1`,
  ),
  'pages/businessEntity/my/productionMaterials': {},
  'pages/businessEntity/my/productionMaterialsForm': createEditFormRow(
    `/portal/api/mh/tJyztScwz/getJyztScwzListByJyztId?tzlx=3&id=${entity}&pageNum=1`,
  ),
  'pages/businessEntity/my/machineryInfo': {},
  'pages/businessEntity/my/machineryInfoForm': createEditFormRow(
    `/portal/api/mh/tJyztNj/getJyztNjListByJyztId?id=${entity}&pageNum=1`,
  ),
  'pages/businessEntity/my/loanInfo': {},
  'pages/businessEntity/my/loanInfoForm': createEditFormRow(
    `/portal/api/mh/tJyztDk/list?jyztid=${entity}&pageNum=1`,
  ),
  'pages/businessEntity/my/grantInfo': {},
  'pages/businessEntity/my/grantInfoForm': createEditFormRow(
    `/portal/api/mh/tJyztBz/list?jyztid=${entity}&pageNum=1`,
  ),
  'pages/businessEntity/my/insuranceInfo': {},
  'pages/businessEntity/my/insuranceInfoForm': createEditFormRow(
    `/portal/api/mh/tJyztBx/getJyztBxListByJyztId?id=${entity}&pageNum=1`,
  ),
  'pages/businessEntity/my/memberInfo': {},
  'pages/businessEntity/my/memberInfoForm': createEditFormRow(
    `/portal/api/mh/tJyztCy/getByCymcOrCyzjhm?businessId=${entity}&page=1`,
  ),
  'pages/businessEntity/my/materialNeeds': {},
  'pages/businessEntity/my/materialNeedsForm': createEditFormRow(
    `/portal/api/tJyztWzxq/list?jyztid=${entity}&pageNum=1`,
  ),
  'pages/businessEntity/my/laborNeed': {},
  'pages/businessEntity/my/laborNeedForm': {
    // This form takes just the id of the record, so createEditFormRow, which hands over the whole
    // record, doesn't fit.
    query: async (fetchFirstRow) => ({
      id: (await fetchFirstRow(`/portal/api/tJyztLwxq/list?jyztid=${entity}&pageNum=1`)).id,
    }),
  },
  'pages/businessEntity/my/procurementNeed': {},
  'pages/businessEntity/my/procurementNeedForm': {
    // Written out because the key is formData here, without the final s that createEditFormRow
    // uses.
    query: async (fetchFirstRow) => ({
      formData: {
        ...(await fetchFirstRow(
          `/portal/api/app/tJyztBuyingLeads/list?businessId=${entity}&pageNum=1`,
        )),
        type: 2,
      },
    }),
    worksWithoutServer: true,
  },
} satisfies PageRows
