import type { Page } from '@playwright/test'
import type { FetchFirstRow, PageRows } from '../pageTable'

/** A surveyed point that awaits its review. */
const unreviewedQuery = async (first: FetchFirstRow) => {
  const { id } = await first('/zzhc/api/sanpuCheck/list?isChecked=1&reviewStatus=0')
  return { id }
}

const waitForMap = (page: Page) => page.waitForTimeout(4000)

export default {
  'pages/thirdCensus/index': { as: 'administrator' },
  'pages/thirdCensus/checkMapPage': {
    as: 'checker',
    query: { curJd: 112.95, curWd: 28.2, regionCode: '430104005' },
    step: waitForMap,
    servesWithoutServer: true,
  },
  'pages/thirdCensus/landFormInfo': { as: 'checker', query: unreviewedQuery },
  'pages/thirdCensus/landUseClassification': {
    as: 'checker',
    query: { type: 'useTypeNow', name: '水田' },
  },
} satisfies PageRows
