/*
 * Rows for the farm management pages and the land pages of one business entity. Pages that show or
 * edit a single plot get it from a query that fetches the first row of a list and reshapes it; the
 * others open with no query or a fixed one. The entity's id is built into both API paths, so the
 * fetched plots belong to the same entity.
 */
import type { FetchFirstRow, PageRows } from '../pageTable'

const entity = '1760000000000000003'
const plotsPath = `/portal/api/mh/tJyztTdzy/getListPageByJyztId?businessId=${entity}&pageNum=1`

interface Plot {
  id: string
  zymc: string
  scmjm: number
  landType: string
  status: number
  kjwz: string
}

/** Returns the query with which the list of plots opens the detail page of a plot, but without photo and plantings. */
const plotQuery = async (fetchFirstRow: FetchFirstRow) => {
  // Three fields change their names on the way: zymc becomes name, scmjm becomes area and kjwz
  // becomes mapData. The detail page gets them nested under plotMsg, not at the top level.
  const { id, zymc, scmjm, landType, status, kjwz } = await fetchFirstRow<Plot>(plotsPath)
  return {
    plotMsg: { id, name: zymc, area: scmjm, plotType: landType, status, mapData: kjwz },
  }
}

/**
 * Serves both the land map and the land form. The type comes after the spread, so 2 wins over a
 * type that the fetched row may carry itself.
 */
const landQuery = async (fetchFirstRow: FetchFirstRow) => ({
  formDatas: {
    ...(await fetchFirstRow(
      `/portal/api/mh/tJyztTdzy/getJyztTdzyListByJyztId?id=${entity}&search=后山&pageNum=1`,
    )),
    type: 2,
  },
})

export default {
  'pages/businessEntity/farmManage/index': {},
  'pages/businessEntity/farmManage/dataStatistics/index': {},
  'pages/businessEntity/farmManage/farmMap/index': {},
  'pages/businessEntity/farmManage/priceInfo/index': { worksWithoutServer: true },
  'pages/businessEntity/farmManage/myPlot/plotList': {},
  'pages/businessEntity/farmManage/myPlot/plotDetail': { query: plotQuery },
  'pages/businessEntity/farmManage/myPlot/plotSelectList': {},
  'pages/businessEntity/farmManage/myPlot/plotSelectListForFarming': {},
  'pages/businessEntity/farmManage/myPlot/addPlotForm': { worksWithoutServer: true },
  'pages/businessEntity/farmManage/myPlot/farmEditPage': {
    query: { location: [28.2, 112.95] },
    worksWithoutServer: true,
  },
  'pages/businessEntity/my/landInfo': {},
  'pages/businessEntity/my/landMap': { query: landQuery, worksWithoutServer: true },
  'pages/businessEntity/my/landInfoForm': { query: landQuery, worksWithoutServer: true },
} satisfies PageRows
