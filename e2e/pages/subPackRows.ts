/*
 * Rows for the pages on places in subPack. Ids and search values are fixed here, not fetched, so
 * the server must hold places with exactly these ids. Editing and viewing use different places.
 */
import type { PageRows } from '../pageTable'

/** Snapshot of the account that opens the page, so the account may edit it. */
const ricePlaceId = '1850000000000000018'
const flowerPlaceId = '1850000000000000010'

export default {
  'pages/subPack/randomClap/index/index': {},
  'pages/subPack/randomClap/seachPage/index': { worksWithoutServer: true },
  'pages/subPack/randomClap/place/placeSearchList': { query: { typeData: { clapType: '乡村游' } } },
  'pages/subPack/randomClap/place/morePlace': { worksWithoutServer: true },
  'pages/subPack/randomClap/informationEntry/step2/index': { worksWithoutServer: true },
  'pages/subPack/randomClap/informationEntry/step3/index': {
    query: { key: '编辑随手拍', clapId: ricePlaceId },
  },
  'pages/subPack/randomClap/informationEntry/step3/bigMap': { worksWithoutServer: true },
  'pages/subPack/randomClap/index/randomClapDetail/index': {
    query: { id: flowerPlaceId },
  },
} satisfies PageRows
