/*
 * Rows for the home page of a business entity and for its info and service pages. The two service
 * forms are opened as if a record had been tapped in their list: editQuery takes the path of that
 * list and returns the function that later fetches the first record.
 */
import type { FetchFirstRow, PageRows } from '../pageTable'

/**
 * Used both as the id in page queries and inside the API paths, so the pages and the fetched
 * records refer to the same entity.
 */
const entity = '1760000000000000003'

/** Returns the query that a list passes to its form when a record is tapped. */
const editQuery = (path: string) => async (fetchFirstRow: FetchFirstRow) => ({
  formDatas: { ...(await fetchFirstRow(path)), type: 2 },
})

export default {
  'pages/businessEntity/home/index': { query: { isActive: 4 } },
  'pages/businessEntity/my/businessEntityList': { query: { id: entity } },
  'pages/businessEntity/my/businessEntityInfo': {},
  'pages/businessEntity/my/homeForm': { query: { id: entity } },
  'pages/businessEntity/my/services': {},
  'pages/businessEntity/my/servicesForm': {
    query: editQuery(
      `/portal/api/mh/tJyztJsfw/getJyztJsfwListForSearch?jyztId=${entity}&pageNum=1`,
    ),
    worksWithoutServer: true,
  },
  'pages/businessEntity/my/externalServices': {},
  'pages/businessEntity/my/externalServicesForm': {
    query: editQuery(`/portal/api/tJyztDwfw/getByTitleAndType?businessId=${entity}&page=1`),
    worksWithoutServer: true,
  },
} satisfies PageRows
