import { createSampleId } from '../../server/data/samples'
import type { FetchFirstRow, PageRows } from '../pageTable'

const portalPath = '/portal/api/portals'

const villageQuery = async (fetchFirstRow: FetchFirstRow) => ({
  villageId: (await fetchFirstRow(`${portalPath}/villageInfo/getPageList`)).id,
})
const firstIdQuery = (path: string) => async (fetchFirstRow: FetchFirstRow) => ({
  id: (await fetchFirstRow(path)).id,
})
const newsQuery = (kind: number) =>
  firstIdQuery(`${portalPath}/villageNotice/getListByVillageIdAndType?publishTypeCode=${kind}`)

/** Sample ids are the same at each start of the server. */
const residentId = createSampleId('resident', 5)

export default {
  'pages/villageInfo/villageNews/index': { query: villageQuery },
  'pages/villageInfo/villageNews/detail': { query: newsQuery(5) },
  'pages/villageInfo/villagePolicy/index': { query: villageQuery },
  'pages/villageInfo/villagePolicy/detail': { query: newsQuery(1) },
  'pages/villageInfo/detailPage/notificationAnnouncement': {
    query: firstIdQuery(`${portalPath}/villageInfo/getPageList`),
  },
  'pages/villageInfo/detailPage/notificationDetail': {
    query: firstIdQuery('/portal/api/villageNotice/getPageListLike'),
  },
  'pages/villageInfo/villageSearch/index': { query: villageQuery },
  'pages/villageInfo/villageTravel/index': { query: villageQuery },
  'pages/villageInfo/villageTravel/detail': {
    query: firstIdQuery(`${portalPath}/villageCulture/list`),
  },
  'pages/villageInfo/villageIntroduction/index': { loginAs: 'official', query: villageQuery },
  'pages/villageInfo/villageIntroduction/detail': {
    query: firstIdQuery(`${portalPath}/villageInvestment/getPageList`),
  },
  'pages/villageInfo/villageIntroduction/form': {
    loginAs: 'official',
    query: firstIdQuery(`${portalPath}/villageInvestment/getPageList`),
  },
  'pages/villageInfo/villageSupplyDemand/index': { query: villageQuery },
  'pages/villageInfo/villageSupplyDemand/detail': {
    query: firstIdQuery(`${portalPath}/villageSupplies/getByVillageIdAndType`),
  },
  'pages/villageInfo/villageSupplyDemand/form': {
    query: firstIdQuery(`${portalPath}/villageSupplies/getByVillageIdAndType`),
  },
  'pages/villageInfo/villageProperty/index': { query: villageQuery },
  'pages/villageInfo/villageSubPack/index': { query: villageQuery },
  'pages/villageInfo/villageSubPack/detail': { query: { id: '1850000000000000013' } },
  'pages/villageInfo/userCenter/clap': {},
  'pages/villageInfo/userCenter/mailBox': { loginAs: 'official', query: villageQuery },
  'pages/villageInfo/userCenter/replyMail': {
    query: async (fetchFirstRow) => ({
      row: await fetchFirstRow(`${portalPath}/villageMessage/getMessageList`),
    }),
  },
  'pages/villageInfo/userCenter/provideAndNeed': { query: villageQuery },
  'pages/villageInfo/joinVillage/index': { query: villageQuery },
  'pages/villageInfo/joinVillage/writeEmail': { query: villageQuery },
  'pages/villageInfo/detailPage/settleVillage': { query: villageQuery, worksWithoutServer: true },
  'pages/villageInfo/detailPage/editPeopleMessage': {
    loginAs: 'official',
    query: { residentId },
  },
  'pages/villageInfo/detailPage/editVillage': {
    loginAs: 'official',
    query: async (fetchFirstRow) => ({
      item: await fetchFirstRow(`${portalPath}/villageInfo/getPageList`),
    }),
  },
  'pages/villageInfo/detailPage/addOrgnization': {
    loginAs: 'official',
    query: firstIdQuery(`${portalPath}/villageInfo/getPageList`),
    worksWithoutServer: true,
  },
  'pages/villageInfo/detailPage/organizationMembers': {
    query: async (fetchFirstRow) => ({
      item: [await fetchFirstRow(`${portalPath}/villageMembers/membersByVillageId`)],
    }),
  },
  'pages/villageInfo/component/basicInformation': { worksWithoutServer: true },
  'pages/villageInfo/component/carousel': { worksWithoutServer: true },
  'pages/villageInfo/component/collectiveEconomic': { worksWithoutServer: true },
  'pages/villageInfo/component/organizationMembers': { worksWithoutServer: true },
} satisfies PageRows
