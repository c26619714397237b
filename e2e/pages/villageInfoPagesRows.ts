import { sampleId } from '../../server/data/samples'
import type { FetchFirstRow, PageRows } from '../pageTable'

const portal = '/portal/api/portals'

const villageQuery = async (first: FetchFirstRow) => ({
  villageId: (await first(`${portal}/villageInfo/getPageList`)).id,
})
const firstOf = (path: string) => async (first: FetchFirstRow) => ({ id: (await first(path)).id })
const newsOf = (kind: number) =>
  firstOf(`${portal}/villageNotice/getListByVillageIdAndType?publishTypeCode=${kind}`)

/** Sample ids are the same at each start of the server. */
const residentId = sampleId('resident', 5)

export default {
  'pages/villageInfo/villageNews/index': { query: villageQuery },
  'pages/villageInfo/villageNews/detail': { query: newsOf(5) },
  'pages/villageInfo/villagePolicy/index': { query: villageQuery },
  'pages/villageInfo/villagePolicy/detail': { query: newsOf(1) },
  'pages/villageInfo/detailPage/notificationAnnouncement': {
    query: firstOf(`${portal}/villageInfo/getPageList`),
  },
  'pages/villageInfo/detailPage/notificationDetail': {
    query: firstOf('/portal/api/villageNotice/getPageListLike'),
  },
  'pages/villageInfo/villageSearch/index': { query: villageQuery },
  'pages/villageInfo/villageTravel/index': { query: villageQuery },
  'pages/villageInfo/villageTravel/detail': { query: firstOf(`${portal}/villageCulture/list`) },
  'pages/villageInfo/villageIntroduction/index': { loginAs: 'official', query: villageQuery },
  'pages/villageInfo/villageIntroduction/detail': {
    query: firstOf(`${portal}/villageInvestment/getPageList`),
  },
  'pages/villageInfo/villageIntroduction/form': {
    loginAs: 'official',
    query: firstOf(`${portal}/villageInvestment/getPageList`),
  },
  'pages/villageInfo/villageSupplyDemand/index': { query: villageQuery },
  'pages/villageInfo/villageSupplyDemand/detail': {
    query: firstOf(`${portal}/villageSupplies/getByVillageIdAndType`),
  },
  'pages/villageInfo/villageSupplyDemand/form': {
    query: firstOf(`${portal}/villageSupplies/getByVillageIdAndType`),
  },
  'pages/villageInfo/villageProperty/index': { query: villageQuery },
  'pages/villageInfo/villageSubPack/index': { query: villageQuery },
  'pages/villageInfo/villageSubPack/detail': { query: { id: '1850000000000000013' } },
  'pages/villageInfo/userCenter/clap': {},
  'pages/villageInfo/userCenter/mailBox': { loginAs: 'official', query: villageQuery },
  'pages/villageInfo/userCenter/replyMail': {
    query: async (first) => ({ row: await first(`${portal}/villageMessage/getMessageList`) }),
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
    query: async (first) => ({ item: await first(`${portal}/villageInfo/getPageList`) }),
  },
  'pages/villageInfo/detailPage/addOrgnization': {
    loginAs: 'official',
    query: firstOf(`${portal}/villageInfo/getPageList`),
    worksWithoutServer: true,
  },
  'pages/villageInfo/detailPage/organizationMembers': {
    query: async (first) => ({
      item: [await first(`${portal}/villageMembers/membersByVillageId`)],
    }),
  },
  'pages/villageInfo/component/basicInformation': { worksWithoutServer: true },
  'pages/villageInfo/component/carousel': { worksWithoutServer: true },
  'pages/villageInfo/component/collectiveEconomic': { worksWithoutServer: true },
  'pages/villageInfo/component/organizationMembers': { worksWithoutServer: true },
} satisfies PageRows
