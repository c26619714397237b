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

/** Tabs for the biddings on the home tab, each with its state codes. */
export const biddingTabs = [
  { text: '报名中', jpzt: registering },
  { text: '竞价中', jpzt: running },
  { text: '已结束', jpzt: [ended, awarding, awarded, registrationClosed, finished, failed].join() },
  { text: '等待竞价', jpzt: waiting },
]

/** Moves tabs with rows to the front; `counts` is in the order of `tabs`. */
export const moveTabsWithRowsFirst = <Tab>(tabs: Tab[], counts: number[]) => [
  ...tabs.filter((_, index) => counts[index]),
  ...tabs.filter((_, index) => !counts[index]),
]
