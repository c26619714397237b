import { formatTime, now, runLater } from '../core/now'
import { createId } from '../core/reply'
import { biddings, registrations, type SampleBidding } from './biddings'
import { projects } from './trades'
import { addNotice } from './tradesNotices'
import { setState } from './tradingRows'

/** Duration of the free bidding period in seconds. The pause before it and each extension last a third as long. */
const freeBiddingSeconds = 60
const pauseSeconds = Math.ceil(freeBiddingSeconds / 3)

const formatTimeAfter = (secondsAhead: number) => formatTime(now().add(secondsAhead, 'second'))

const modeNames: Record<string, string> = { 1: '加价', 2: '降价', 3: '一次性报价' }
const otherBidders = ['禾望春', '谷秋实', '麦长河']

/** Opens a practice round for all users. It starts soon after a bidder is admitted, and then the next round opens. */
function openRound(mode: string) {
  const templateBidding = biddings.find(({ project }) => project.xmmc.endsWith('水田经营权流转'))!
  const id = createId()
  const xmmc = `${templateBidding.project.xmmc}（模拟竞价·${modeNames[mode]}）`
  const project = {
    ...templateBidding.project,
    id,
    xmid: `T${id.slice(-9)}`,
    xmmc,
    fbsj: formatTimeAfter(0),
  }
  const startPrice = 600
  const bidding: SampleBidding = {
    ...templateBidding,
    project,
    jpid: `19${id.slice(2)}`,
    jpfs: mode,
    jjfs: '1',
    qsjpjg: startPrice,
    bidIncrement: 10,
    limit: startPrice - 50,
    sfjnbzj: '1',
    bzj: 120,
    sfbmf: '0',
    sfyxgmr: '0',
    yxgmrText: '',
    ifRequiredFj: '0',
    bmkssj: formatTimeAfter(-3600),
    bmjssj: formatTimeAfter(7 * 86400),
    jpqssjj: '',
    jpjssj: '',
    delaySeconds: pauseSeconds,
    delays: 0,
    practice: true,
  }
  projects.unshift(project)
  biddings.unshift(bidding)
  registrations.push(
    ...otherBidders.map((cjr, index) => ({
      id: createId(),
      jpid: bidding.jpid,
      userid: `177${index}${bidding.jpid.slice(4)}`,
      cjr,
      jph: `JP10${index}`,
      zt: 5,
      sfyxgmr: '0',
      xzqh: project.xzqh,
      bmfpz: '',
      jzfpz: '',
      bzjpz: 'photos/receipt-1.jpg',
      shjy: '',
    })),
  )
  addNotice(project, bidding.jpid)
  setState(bidding, '报名中')
}

const cancelStartByBidding = new Map<SampleBidding, () => void>()

/**
 * Starts a practice round after a delay; does nothing for other biddings. Each new bidder restarts the delay, so that
 * others can join.
 */
export function scheduleStart(bidding: SampleBidding, onStarted: () => void) {
  if (!bidding.practice || !['报名中', '等待竞价'].includes(bidding.state)) return
  cancelStartByBidding.get(bidding)?.()
  Object.assign(bidding, {
    bmjssj: formatTimeAfter(pauseSeconds),
    jpqssjj: formatTimeAfter(pauseSeconds),
    jpjssj: formatTimeAfter(pauseSeconds + freeBiddingSeconds),
  })
  setState(bidding, '报名中')
  const startRound = () => {
    setState(bidding, '竞价中')
    openRound(bidding.jpfs)
    onStarted()
  }
  cancelStartByBidding.set(bidding, runLater(pauseSeconds, startRound))
}

for (const mode of Object.keys(modeNames)) openRound(mode)
