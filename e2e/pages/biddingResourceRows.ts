import type { PageRows } from '../pageTable'

export default {
  'pages/biddingResource/home/index': {},
  'pages/biddingResource/home/AddInput': {
    query: async (fetchFirstRow) => {
      const { id } = await fetchFirstRow(
        '/portal/api/tVillageResourse/appPageList?pageNum=1&shzt=2',
      )
      return { id, type: 'edit' }
    },
  },
} satisfies PageRows
