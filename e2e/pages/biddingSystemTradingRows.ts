import type { FetchFirstRow, PageRows } from '../pageTable'

interface Project {
  id: string
  xmid: string
  jpid: string
  jd: number
  wd: number
  xzqhText: string
}

const fetchLiveProject = (first: FetchFirstRow) =>
  first<Project>('/portal/api/tJyglJpgl/mh/mhList?pageNum=1&jpzt=3')

export default {
  'pages/biddingSystem/home/index': {},
  'pages/biddingSystem/home/tradingHall': {},
  'pages/biddingSystem/home/my': { worksWithoutServer: true },
  'pages/biddingSystem/biddingList/biddingDetails': {
    query: async (first) => {
      const { id, xmid, jpid } = await fetchLiveProject(first)
      return { id, xmid, jpid, type: 1 }
    },
  },
  'pages/biddingSystem/biddingList/maxMap': {
    query: async (first) => {
      const { id, jd, wd, xzqhText } = await fetchLiveProject(first)
      const mark = { id, iconLocation: [jd, wd], iconName: '地名标志', sight: xzqhText }
      return { now_location: { longitude: jd, latitude: wd }, pointMarkList: [mark] }
    },
    worksWithoutServer: true,
  },
} satisfies PageRows
