/*
 * Rows for the pages of the funds system. Detail pages fetch the first approved entry, of
 * operation type Release or Apply, and the match page builds its query from the first pushed
 * match.
 */
import type { FundMatch } from '../../src/api/money/fundCalls'
import type { PageRows } from '../pageTable'

/**
 * Ends in an open parameter on purpose: the queries append Release or Apply to choose the kind of
 * entry.
 */
const fundsPath = '/portal/api/tFundSocialInfo/mh/list?auditStatus=Approved&operationType='

export default {
  'pages/fundsSystem/fundsIndex/index': { loginAs: 'rejected' },
  'pages/fundsSystem/fundsIndex/socialFunds': { worksWithoutServer: true },
  'pages/fundsSystem/fundsIndex/changeSourceOrProduct': {},
  'pages/fundsSystem/fundsIndex/declareFunds': {
    query: { type: '0', idList: '12,15' },
    worksWithoutServer: true,
  },
  'pages/fundsSystem/fundsIndex/personCenter': {},
  'pages/fundsSystem/fundsIndex/socialFundsDetail': {
    query: async (fetchFirstRow) => ({ id: (await fetchFirstRow(`${fundsPath}Release`)).id }),
  },
  'pages/fundsSystem/fundsIndex/declareFundsDetail': {
    query: async (fetchFirstRow) => {
      const { id, applyType } = await fetchFirstRow(`${fundsPath}Apply`)
      return { type: applyType, id }
    },
  },
  'pages/fundsSystem/fundsIndex/matchFunds': {
    query: async (fetchFirstRow) => {
      const { applyId, applyInfo } = await fetchFirstRow<FundMatch>(
        '/portal/api/fundApplyMatch/mh/pageMatchByPush',
      )
      // The id is that of the application, not of the match. If applyInfo is missing, yhid becomes
      // undefined and the query is still returned.
      return { id: applyId, type: 'Release', yhid: applyInfo?.updateUser }
    },
  },
} satisfies PageRows
