import { biddings, bids, registrations, type SampleBidding } from './biddings'
import { findDictEntry } from './dictionaries'
import { projects, type SampleProject } from './trades'

/** Returns the bids of a bidding, best first. */
export const bidsIn = (bidding: SampleBidding) => bids.filter(({ jpid }) => jpid === bidding.jpid)

const awardedStates = ['定标审核中', '已成交']

/** Returns the id of the winner; empty until the winner is certain. */
export function winnerOf(bidding: SampleBidding) {
  if (!awardedStates.includes(bidding.state)) return ''
  return bidding.winner ?? bidsIn(bidding)[0]?.userid ?? ''
}

/** Returns a bidding as the server sends it, without internal data. */
export function toPublicBidding(bidding: SampleBidding) {
  const bestPrice = bidsIn(bidding)[0]?.dqjpjg
  // If each bidder may bid only once, the best price is hidden until the bidding has ended.
  const isPriceHidden = bidding.jpfs === '3' && bidding.state === '竞价中'
  return {
    ...bidding,
    // Internal data: JSON omits members that are undefined.
    project: undefined,
    winner: undefined,
    limit: undefined,
    delaySeconds: undefined,
    dqjpjg: isPriceHidden ? undefined : bestPrice,
    cjjg: bidding.state === '已成交' ? bestPrice : '',
    cjUserid: winnerOf(bidding),
  }
}

function createRow(project: SampleProject) {
  const bidding = biddings.find((bidding) => bidding.project === project)
  const bmrnums = registrations.filter(({ jpid }) => jpid === bidding?.jpid).length
  return { ...project, ...(bidding && toPublicBidding(bidding)), bmrnums }
}

/** Projects as the lists show them. */
export const tradingRows = projects.map(createRow)
export type TradingRow = (typeof tradingRows)[number]

/** Updates the row of a project, or adds a new one at the top of the lists. */
export function updateRow({ project }: SampleBidding) {
  const row = tradingRows.find(({ id }) => id === project.id)
  if (row) Object.assign(row, createRow(project))
  else tradingRows.unshift(createRow(project))
}

export function setState(bidding: SampleBidding, state: SampleBidding['state']) {
  Object.assign(bidding, { state, jpzt: findDictEntry('竞价项目状态', state).dictCode })
  updateRow(bidding)
}
