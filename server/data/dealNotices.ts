import type { SampleBidding } from './biddings'
import { bidsIn, winnerOf } from './tradingRows'

/** Returns the notice that the winner of a bidding signs. Null if there is no winner. */
export function createWinnerNotice(bidding: SampleBidding) {
  // The winning bid may not be the first one: if several bid the lowest allowed price, the winner was drawn by lot.
  const winningBid = bidsIn(bidding).find(({ userid }) => userid === winnerOf(bidding))
  if (!winningBid) return null
  const { project, jgdwText, jpjssj } = bidding
  const unit = jgdwText || '元'
  return {
    ggmc: `${project.xmmc}成交公示`,
    nr: `<p>经公开竞价，“${project.xmmc}”（编号${project.xmid}）已于${jpjssj}结束竞价。</p>
<table><tr><th>成交竞价号</th><td>${winningBid.jph}</td></tr><tr><th>成交价格</th><td>${winningBid.dqjpjg}${unit}</td></tr></table>
<p>请竞得人签署成交申请书，并于五个工作日内到交易中心签订合同、付清首年价款。</p>
<p>逾期未签订合同的，视为放弃成交，保证金不予退还。</p>`,
    fileName: '',
  }
}
