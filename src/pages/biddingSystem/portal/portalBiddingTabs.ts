import { biddingCodes } from '@/components/market/trading/biddingRules'

const {
  registering,
  running,
  waiting,
  ended,
  awarding,
  awarded,
  registrationClosed,
  finished,
  failed,
} = biddingCodes

/** States by which the home tab splits its biddings, each with the codes that belong to it. */
export const biddingTabs = [
  { text: '报名中', jpzt: registering },
  { text: '竞价中', jpzt: running },
  { text: '已结束', jpzt: [ended, awarding, awarded, registrationClosed, finished, failed].join() },
  { text: '等待竞价', jpzt: waiting },
]

/** What has something to show comes first; `counts` belong to the tabs in their order. */
export const withRowsFirst = <Tab>(tabs: Tab[], counts: number[]) => [
  ...tabs.filter((_, index) => counts[index]),
  ...tabs.filter((_, index) => !counts[index]),
]
