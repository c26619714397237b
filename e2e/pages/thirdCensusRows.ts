/*
 * Rows for the pages of the third census. The map page has a fixed position and region and needs
 * time to load, while the land form page gets the id of a point fetched from the server.
 */
import type { Page } from '@playwright/test'
import type { FetchFirstRow, PageRows } from '../pageTable'

/** Returns a query with the id of a surveyed point that hasn't been reviewed yet. */
const unreviewedQuery = async (fetchFirstRow: FetchFirstRow) => {
  const { id } = await fetchFirstRow('/zzhc/api/sanpuCheck/list?isChecked=1&reviewStatus=0')
  return { id }
}

/**
 * Pauses for a fixed four seconds and checks nothing, so a slower map would still be incomplete
 * afterwards.
 */
const waitForMap = (page: Page) => page.waitForTimeout(4000)

export default {
  'pages/thirdCensus/index': { loginAs: 'administrator' },
  'pages/thirdCensus/checkMapPage': {
    loginAs: 'checker',
    query: { curJd: 112.95, curWd: 28.2, regionCode: '430104005' },
    prepare: waitForMap,
    worksWithoutServer: true,
  },
  'pages/thirdCensus/landFormInfo': { loginAs: 'checker', query: unreviewedQuery },
  'pages/thirdCensus/landUseClassification': {
    loginAs: 'checker',
    query: { type: 'useTypeNow', name: '水田' },
  },
} satisfies PageRows
