/*
 * Rows for the pages of the bidding system, keyed by page path. The details page and the map page
 * need a project, so their queries fetch the first row of the same project list and hand on just
 * the fields that the page is given. The other pages open without a query.
 */
import type { FetchFirstRow, PageRows } from '../pageTable'

interface Project {
  id: string
  xmid: string
  jpid: string
  jd: number
  wd: number
  xzqhText: string
}

const fetchLiveProject = (fetchFirstRow: FetchFirstRow) =>
  fetchFirstRow<Project>('/portal/api/tJyglJpgl/mh/mhList?pageNum=1&jpzt=3')

export default {
  'pages/biddingSystem/home/index': {},
  'pages/biddingSystem/home/tradingHall': {},
  'pages/biddingSystem/home/my': { worksWithoutServer: true },
  'pages/biddingSystem/biddingList/biddingDetails': {
    query: async (fetchFirstRow) => {
      const { id, xmid, jpid } = await fetchLiveProject(fetchFirstRow)
      return { id, xmid, jpid, type: 1 }
    },
  },
  'pages/biddingSystem/biddingList/maxMap': {
    query: async (fetchFirstRow) => {
      const { id, jd, wd, xzqhText } = await fetchLiveProject(fetchFirstRow)
      // The position goes out twice: here as the pair [jd, wd], and in the returned object as
      // named fields, where jd is the longitude and wd the latitude. Keep that order in the pair.
      const marker = { id, iconLocation: [jd, wd], iconName: '地名标志', sight: xzqhText }
      return { now_location: { longitude: jd, latitude: wd }, pointMarkList: [marker] }
    },
    worksWithoutServer: true,
  },
} satisfies PageRows
