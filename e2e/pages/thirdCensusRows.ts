import type { Page } from '@playwright/test'
import type { FirstRow, PageRows } from '../pageTable'

/** A surveyed point that awaits its review. */
const waiting = async (first: FirstRow) => {
  const { id } = await first('/zzhc/api/sanpuCheck/list?isChecked=1&reviewStatus=0')
  return { id }
}

const mapShown = (page: Page) => page.waitForTimeout(4000)

export default {
  'pages/thirdCensus/index': { as: 'administrator' },
  'pages/thirdCensus/checkMapPage': {
    as: 'checker',
    query: { curJd: 112.95, curWd: 28.2, regionCode: '430104005' },
    step: mapShown,
    servesWithoutServer: true,
  },
  'pages/thirdCensus/landFormInfo': { as: 'checker', query: waiting },
  'pages/thirdCensus/landUseClassification': {
    as: 'checker',
    query: { type: 'useTypeNow', name: '水田' },
  },
} satisfies PageRows
