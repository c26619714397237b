import type { FetchFirstRow, PageRows } from '../pageTable'

const fetchVillageId = async (fetchFirstRow: FetchFirstRow) =>
  (await fetchFirstRow('/portal/api/portals/villageInfo/getPageList')).id

export default {
  'pages/villageInfo/home/index': {},
  'pages/villageInfo/home/villageMain': {
    query: async (fetchFirstRow) => ({ villageId: await fetchVillageId(fetchFirstRow) }),
  },
  'pages/villageInfo/userCenter/index': { worksWithoutServer: true },
  'pages/villageInfo/joinVillage/writeEmail': { worksWithoutServer: true },
  'pages/villageInfo/detailPage/villageBussinessAll': {
    query: async (fetchFirstRow) => ({ id: await fetchVillageId(fetchFirstRow) }),
  },
  'pages/villageInfo/villageCommon/linkPage': {
    query: { location: '[28.2,112.95]', label: '云梯田观景台', adr: '漪邑县楸渡乡枫坪村三组水口' },
    worksWithoutServer: true,
  },
} satisfies PageRows
