import type { FetchFirstRow, PageRows } from '../pageTable'

interface OwnBidding {
  id: string
  jpid: string
  xmid: string
  bmid: string
  xzqh: string
}

const fetchOwnBidding = (fetchFirstRow: FetchFirstRow, state: string) =>
  fetchFirstRow<OwnBidding>(`/portal/api/tJyglJpgl/mh/mhMyJpList?pageNum=1&jpzt=${state}`)
const biddingQuery = (state: string) => async (fetchFirstRow: FetchFirstRow) => {
  const { id, jpid, xmid } = await fetchOwnBidding(fetchFirstRow, state)
  return { id, jpid, xmid }
}

interface OwnSupply {
  xmid: string
  lrfid: string
  lrfsqId: string
  jypz: string
}
const fetchOwnSupply = (fetchFirstRow: FetchFirstRow, status: string) =>
  fetchFirstRow<OwnSupply>(
    `/portal/api/mh/tJyglJyxxTdjyq/app/getXmListByUser?pageNum=1&statusAo=${status}`,
  )

export default {
  'pages/biddingSystem/biddingList/index': {},
  'pages/biddingSystem/biddingList/follow': {},
  'pages/biddingSystem/biddingList/bidHall': { query: biddingQuery('3'), needsRows: true },
  'pages/biddingSystem/biddingList/bidResult': { query: biddingQuery('44') },
  'pages/biddingSystem/biddingList/projectDebrief': { query: biddingQuery('44') },
  'pages/biddingSystem/biddingList/transactSign': { query: biddingQuery('43') },
  'pages/biddingSystem/biddingList/application': { query: biddingQuery('2') },
  'pages/biddingSystem/biddingList/pay': {
    async query(fetchFirstRow) {
      const { bmid: bmrid, jpid, xzqh } = await fetchOwnBidding(fetchFirstRow, '2')
      return { bmrid, jpid, xzqh }
    },
  },
  'pages/biddingSystem/biddingList/sign': {
    async query(fetchFirstRow) {
      const { jpid, xzqh } = await fetchOwnBidding(fetchFirstRow, '2')
      return { jpid, dataInfo: { tdjyqDto: { xzqh }, bmrInfo: { jyztDTO: {} } }, photoList: [] }
    },
  },
  'pages/biddingSystem/biddingList/submit_Materials': {
    async query(fetchFirstRow) {
      const { xmid, lrfid, jypz } = await fetchOwnSupply(fetchFirstRow, '1')
      return { xmid, lrfid, jypz }
    },
  },
  'pages/biddingSystem/biddingList/look_Materials': {
    query: async (fetchFirstRow) => ({
      lrfsqId: (await fetchOwnSupply(fetchFirstRow, '2')).lrfsqId,
    }),
  },
  'pages/resultPage/index': {
    query: { isCorrect: 'true', pageUrl: '/pages/biddingSystem/biddingList/index' },
    worksWithoutServer: true,
  },
} satisfies PageRows
