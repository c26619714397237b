import type { PageRows } from '../pageTable'

const loansPath = '/portal/api/mh/tJyptJrtj/applist'

export default {
  'pages/finance/home/index': { worksWithoutServer: true },
  'pages/finance/home/bankDetail': {
    query: async (first) => ({ id: (await first(loansPath)).id, tag: '2,3' }),
  },
  'pages/finance/home/productApplication': {
    loginAs: 'nobody',
    query: async (first) => ({ id: (await first(loansPath)).id }),
  },
  'pages/finance/home/newDetail': {
    query: async (first) => ({
      id: (await first('/portal/api/mh/tJyptXwfb/mh/list?wzlx=22')).id,
      newName: '惠农资讯',
    }),
  },
  'pages/finance/components/userAgreement': {},
  'pages/finance/components/privacy': {},
} satisfies PageRows
