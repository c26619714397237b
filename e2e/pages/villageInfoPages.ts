import type { FirstRow, PageRows } from '../pageTable'

const portal = '/portal/api/portals'

const ofVillage = async (first: FirstRow) => ({
  villageId: (await first(`${portal}/villageInfo/getPageList`)).id,
})
const firstOf = (path: string) => async (first: FirstRow) => ({ id: (await first(path)).id })
const newsOf = (kind: number) =>
  firstOf(`${portal}/villageNotice/getListByVillageIdAndType?publishTypeCode=${kind}`)

export default {
  'pages/villageInfo/villageNews/index': { query: ofVillage },
  'pages/villageInfo/villageNews/detail': { query: newsOf(5) },
  'pages/villageInfo/villagePolicy/index': { query: ofVillage },
  'pages/villageInfo/villagePolicy/detail': { query: newsOf(1) },
  'pages/villageInfo/detailPage/notificationAnnouncement': {
    query: firstOf(`${portal}/villageInfo/getPageList`),
  },
  'pages/villageInfo/detailPage/notificationDetail': {
    query: firstOf('/portal/api/villageNotice/getPageListLike'),
  },
  'pages/villageInfo/villageSearch/index': { query: ofVillage },
} satisfies PageRows
