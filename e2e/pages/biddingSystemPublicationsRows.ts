import type { FetchFirstRow, PageRows } from '../pageTable'

const noticesPath = '/portal/api/tJyglGgxx/app/appList?pageNum=1'
const region = { name: '岚浦市', code: '43010000000000' }

/** Returns the id of the oldest notice of a bidding. */
const fetchNoticeId = async (fetchFirstRow: FetchFirstRow) =>
  (await fetchFirstRow(`${noticesPath}&gglx=1&lx=1&orderRole=1`)).id

export default {
  'pages/biddingSystem/home/news/inforCenter': {},
  'pages/biddingSystem/home/news/newsDetail': {
    query: async (fetchFirstRow) => {
      const { id } = await fetchFirstRow('/portal/api/mh/tJyptXwfb/mh/list')
      return { id, type: 1, titleName: '政策法规' }
    },
  },
  'pages/biddingSystem/home/news/guide': {},
  'pages/biddingSystem/home/news/notice': { query: { type: 1, currentCity: region } },
  'pages/biddingSystem/home/news/noticeDetail': {
    query: async (fetchFirstRow) => ({ id: await fetchNoticeId(fetchFirstRow) }),
  },
  'pages/biddingSystem/home/interact/index': { query: { currentCity: region } },
  'pages/biddingSystem/home/interact/interactDetail': {
    query: async (fetchFirstRow) => {
      const { id } = await fetchFirstRow('/portal/api/tJyptTsjy/list?lx=2')
      return { id, titleName: '投诉请求' }
    },
  },
  'pages/biddingSystem/home/interact/add': {
    query: { id: 1, titleName: '意见建议', xzqh: region.code, xzqhName: region.name },
    prepare: (page) => page.getByRole('button', { name: '确认' }).click(),
  },
  'pages/biddingSystem/biddingList/myInteract': {},
  'pages/biddingSystem/home/interact/certificate': { worksWithoutServer: true },
  'pages/biddingSystem/home/interact/certificateDetails': {
    // The text of a deal notice contains the number of its certificate.
    query: async (fetchFirstRow) => {
      const { nr = '' } = await fetchFirstRow(`${noticesPath}&gglx=2`)
      return { id: /第(\d+)号/.exec(nr)?.[1] }
    },
  },
} satisfies PageRows
