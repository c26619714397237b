import { sampleId } from '../../server/data/samples'
import type { FirstRow, PageRows } from '../pageTable'

const portal = '/portal/api/portals'

const ofVillage = async (first: FirstRow) => ({
  villageId: (await first(`${portal}/villageInfo/getPageList`)).id,
})
const firstOf = (path: string) => async (first: FirstRow) => ({ id: (await first(path)).id })
const newsOf = (kind: number) =>
  firstOf(`${portal}/villageNotice/getListByVillageIdAndType?publishTypeCode=${kind}`)

/** Sample ids are the same at each start of the server. */
const residentId = sampleId('resident', 5)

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
  'pages/villageInfo/villageTravel/index': { query: ofVillage },
  'pages/villageInfo/villageTravel/detail': { query: firstOf(`${portal}/villageCulture/list`) },
  'pages/villageInfo/villageIntroduction/index': { as: 'official', query: ofVillage },
  'pages/villageInfo/villageIntroduction/detail': {
    query: firstOf(`${portal}/villageInvestment/getPageList`),
  },
  'pages/villageInfo/villageIntroduction/form': {
    as: 'official',
    query: firstOf(`${portal}/villageInvestment/getPageList`),
  },
  'pages/villageInfo/villageSupplyDemand/index': { query: ofVillage },
  'pages/villageInfo/villageSupplyDemand/detail': {
    query: firstOf(`${portal}/villageSupplies/getByVillageIdAndType`),
  },
  'pages/villageInfo/villageSupplyDemand/form': {
    query: firstOf(`${portal}/villageSupplies/getByVillageIdAndType`),
  },
  'pages/villageInfo/villageProperty/index': { query: ofVillage },
  'pages/villageInfo/villageSubPack/index': { query: ofVillage },
  'pages/villageInfo/villageSubPack/detail': { query: { id: '1850000000000000013' } },
  'pages/villageInfo/userCenter/clap': {},
  'pages/villageInfo/userCenter/mailBox': { as: 'official', query: ofVillage },
  'pages/villageInfo/userCenter/replyMail': {
    query: async (first) => ({ row: await first(`${portal}/villageMessage/getMessageList`) }),
  },
  'pages/villageInfo/userCenter/provideAndNeed': { query: ofVillage },
  'pages/villageInfo/joinVillage/index': { query: ofVillage },
  'pages/villageInfo/joinVillage/writeEmail': { query: ofVillage },
  'pages/villageInfo/detailPage/settleVillage': { query: ofVillage, servesWithoutServer: true },
  'pages/villageInfo/detailPage/editPeopleMessage': {
    as: 'official',
    query: { residentId },
  },
  'pages/villageInfo/detailPage/editVillage': {
    as: 'official',
    query: async (first) => ({ item: await first(`${portal}/villageInfo/getPageList`) }),
  },
  'pages/villageInfo/detailPage/addOrgnization': {
    as: 'official',
    query: firstOf(`${portal}/villageInfo/getPageList`),
    servesWithoutServer: true,
  },
  'pages/villageInfo/detailPage/organizationMembers': {
    query: async (first) => ({
      item: [await first(`${portal}/villageMembers/membersByVillageId`)],
    }),
  },
  'pages/villageInfo/component/basicInformation': { servesWithoutServer: true },
  'pages/villageInfo/component/carousel': { servesWithoutServer: true },
  'pages/villageInfo/component/collectiveEconomic': { servesWithoutServer: true },
  'pages/villageInfo/component/organizationMembers': { servesWithoutServer: true },
} satisfies PageRows
