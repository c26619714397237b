import { later, now, stamp } from '../core/now'
import { newId } from '../core/reply'
import { biddings, registrations, type SampleBidding } from './biddings'
import { projects } from './trades'
import { addNotice } from './tradesNotices'
import { setState } from './tradingRows'

/** Length of the free bidding, in seconds. A third of it is the wait before a round, and the length of an extension. */
const seconds = 60
const pause = Math.ceil(seconds / 3)

const time = (ahead: number) => stamp(now().add(ahead, 'second'))

const modes: Record<string, string> = { 1: '加价', 2: '降价', 3: '一次性报价' }
const neighbours = ['禾望春', '谷秋实', '麦长河']

/**
 * Opens a practice round for everyone. It begins soon after a bidder has been admitted, and then the next one opens.
 */
function openRound(mode: string) {
  const model = biddings.find(({ project }) => project.xmmc.endsWith('水田经营权流转'))!
  const id = newId()
  const xmmc = `${model.project.xmmc}（模拟竞价·${modes[mode]}）`
  const project = { ...model.project, id, xmid: `T${id.slice(-9)}`, xmmc, fbsj: time(0) }
  const start = 600
  const bidding: SampleBidding = {
    ...model,
    project,
    jpid: `19${id.slice(2)}`,
    jpfs: mode,
    jjfs: '1',
    qsjpjg: start,
    bidIncrement: 10,
    limit: start - 50,
    sfjnbzj: '1',
    bzj: 120,
    sfbmf: '0',
    sfyxgmr: '0',
    yxgmrText: '',
    ifRequiredFj: '0',
    bmkssj: time(-3600),
    bmjssj: time(7 * 86400),
    jpqssjj: '',
    jpjssj: '',
    delaySeconds: pause,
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

const starts = new Map<SampleBidding, () => void>()

/** Starts a practice round after a short wait. Each new bidder restarts the wait, so that others can follow. */
export function startSoon(bidding: SampleBidding, begun: () => void) {
  if (!bidding.practice || !['报名中', '等待竞价'].includes(bidding.state)) return
  starts.get(bidding)?.()
  Object.assign(bidding, {
    bmjssj: time(pause),
    jpqssjj: time(pause),
    jpjssj: time(pause + seconds),
  })
  setState(bidding, '报名中')
  const begin = () => {
    setState(bidding, '竞价中')
    openRound(bidding.jpfs)
    begun()
  }
  starts.set(bidding, later(pause, begin))
}

for (const mode of Object.keys(modes)) openRound(mode)
