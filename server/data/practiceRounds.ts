import { formatTime, now, runLater } from '../core/now'
import { newId } from '../core/reply'
import { biddings, registrations, type SampleBidding } from './biddings'
import { projects } from './trades'
import { addNotice } from './tradesNotices'
import { setState } from './tradingRows'

/** Duration of the free bidding in seconds. The pause before a round and each extension last a third of it. */
const biddingSeconds = 60
const pauseSeconds = Math.ceil(biddingSeconds / 3)

const timeAfter = (secondsAhead: number) => formatTime(now().add(secondsAhead, 'second'))

const modeNames: Record<string, string> = { 1: '加价', 2: '降价', 3: '一次性报价' }
const neighbours = ['禾望春', '谷秋实', '麦长河']

/** Opens a practice round for everyone. It starts soon after a bidder is admitted, and its start opens the next one. */
function openRound(mode: string) {
  const templateBidding = biddings.find(({ project }) => project.xmmc.endsWith('水田经营权流转'))!
  const id = newId()
  const xmmc = `${templateBidding.project.xmmc}（模拟竞价·${modeNames[mode]}）`
  const project = {
    ...templateBidding.project,
    id,
    xmid: `T${id.slice(-9)}`,
    xmmc,
    fbsj: timeAfter(0),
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
    bmkssj: timeAfter(-3600),
    bmjssj: timeAfter(7 * 86400),
    jpqssjj: '',
    jpjssj: '',
    delaySeconds: pauseSeconds,
    delays: 0,
    practice: true,
  }
  projects.unshift(project)
  biddings.unshift(bidding)
  registrations.push(
    ...neighbours.map((cjr, index) => ({
      id: newId(),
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

const pendingStarts = new Map<SampleBidding, () => void>()

/** Starts a practice round after a delay. Each new bidder restarts the delay, so that others can join. */
export function scheduleStart(bidding: SampleBidding, onStarted: () => void) {
  if (!bidding.practice || !['报名中', '等待竞价'].includes(bidding.state)) return
  pendingStarts.get(bidding)?.()
  Object.assign(bidding, {
    bmjssj: timeAfter(pauseSeconds),
    jpqssjj: timeAfter(pauseSeconds),
    jpjssj: timeAfter(pauseSeconds + biddingSeconds),
  })
  setState(bidding, '报名中')
  const startRound = () => {
    setState(bidding, '竞价中')
    openRound(bidding.jpfs)
    onStarted()
  }
  pendingStarts.set(bidding, runLater(pauseSeconds, startRound))
}

for (const mode of Object.keys(modeNames)) openRound(mode)
