import type { FirstRow, PageRows } from '../pageTable'

const entity = '1760000000000000003'

/** Returns the query that a list passes to its form when a record is tapped. */
const editing = (path: string) => async (first: FirstRow) => ({
  formDatas: { ...(await first(path)), type: 2 },
})

export default {
  'pages/businessEntity/home/index': { query: { isActive: 4 } },
  'pages/businessEntity/my/businessEntityList': { query: { id: entity } },
  'pages/businessEntity/my/businessEntityInfo': {},
  'pages/businessEntity/my/homeForm': { query: { id: entity } },
  'pages/businessEntity/my/services': {},
  'pages/businessEntity/my/servicesForm': {
    query: editing(`/portal/api/mh/tJyztJsfw/getJyztJsfwListForSearch?jyztId=${entity}&pageNum=1`),
    servesWithoutServer: true,
  },
  'pages/businessEntity/my/externalServices': {},
  'pages/businessEntity/my/externalServicesForm': {
    query: editing(`/portal/api/tJyztDwfw/getByTitleAndType?businessId=${entity}&page=1`),
    servesWithoutServer: true,
  },
} satisfies PageRows
