import type { PageRows } from '../pageTable'

export default {
  'pages/biddingResource/home/index': {},
  'pages/biddingResource/home/AddInput': {
    query: async (first) => {
      const { id } = await first('/portal/api/tVillageResourse/appPageList?pageNum=1&shzt=2')
      return { id, type: 'edit' }
    },
  },
} satisfies PageRows
