/*
 * Rows for the finance pages. The bank detail and the application form take the id of the same
 * first loan product, and the news detail takes the id of the first article in its list.
 */
import type { PageRows } from '../pageTable'

const loansPath = '/portal/api/mh/tJyptJrtj/applist'

export default {
  'pages/finance/home/index': { worksWithoutServer: true },
  'pages/finance/home/bankDetail': {
    query: async (fetchFirstRow) => ({ id: (await fetchFirstRow(loansPath)).id, tag: '2,3' }),
  },
  'pages/finance/home/productApplication': {
    loginAs: 'nobody',
    query: async (fetchFirstRow) => ({ id: (await fetchFirstRow(loansPath)).id }),
  },
  'pages/finance/home/newDetail': {
    query: async (fetchFirstRow) => ({
      id: (await fetchFirstRow('/portal/api/mh/tJyptXwfb/mh/list?wzlx=22')).id,
      newName: '惠农资讯',
    }),
  },
  'pages/finance/components/userAgreement': {},
  'pages/finance/components/privacy': {},
} satisfies PageRows
