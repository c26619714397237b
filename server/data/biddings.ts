import dayjs from 'dayjs'
import { people } from '../core/people'
import { dictEntry } from './dictionaries'
import { pick, randomBetween, seededRandom } from './seededRandom'
import { projects, type SampleProject } from './trades'

/** Days from now: registration opens and closes, bidding opens and closes. */
const scheduleByState = {
  等待报名: [2, 9, 11, 12],
  报名中: [-3, 4.2, 6, 7],
  报名结束: [-9, -0.1, 1.3, 2],
  等待竞价: [-9, -2, 0.4, 1.4],
  竞价中: [-12, -5, -0.2, 0.3],
  定标审核中: [-16, -9, -4, -3],
  已成交: [-30, -22, -18, -17],
  已结束: [-14, -7, -2, -1],
  竞价结束: [-34, -26, -21, -20],
  流标: [-28, -20, -15, -14],
  已中止: [-8, -1, 3, 4],
  已下架: [-20, -12, -8, -7],
}
type State = keyof typeof scheduleByState

/** States of the biddings, in rotation. Running ones occur more often. */
const stateRotation = [...Object.keys(scheduleByState), '报名中', '竞价中', '等待竞价'] as State[]
const statesWithBids: State[] = ['竞价中', '定标审核中', '已成交', '已结束', '竞价结束']

export interface SampleBid {
  id: string
  jpid: string
  userid: string
  jph: string
  dqjpjg: number
  jpsj: string
  dqzt: string
  sfyxgmrFlag: boolean
}

/** A registration for a bidding. Invented bidders have no account. */
export interface SampleRegistration {
  id: string
  jpid: string
  userid: string
  /** Name of the bidder. */
  cjr: string
  jph: string
  /** 1 submitted, 2 qualified, 3 rejected, 4 fees due, 5 confirmed. */
  zt: number
  sfyxgmr: string
  xzqh: string
  bmfpz: string
  jzfpz: string
  bzjpz: string
  shjy: string
  /** Submitted attachments and the signed application. */
  fj?: string
  sqsmj?: string
}

const timeInDays = (days: number) =>
  dayjs()
    .add(days * 24 * 60, 'minute')
    .format('YYYY-MM-DD HH:mm:00')

function createBidding(project: SampleProject, turn: number) {
  const state = stateRotation[turn % stateRotation.length]!
  const [opens, closes, begins, ends] = scheduleByState[state] as [number, number, number, number]
  const shift = randomBetween(0, 0.2, project.id)
  const startPrice = 'gpdj' in project ? Number(project.gpdj) : 0
  const mode = (turn % 4) + 1
  // In some biddings, the next start time isn't announced yet.
  const isUnannounced = turn % 10 === 7
  return {
    jpid: `19${project.id.slice(2)}`,
    project,
    state,
    jpzt: dictEntry('竞价项目状态', state).dictCode,
    jpfs: String(mode),
    jjfs: turn % 9 === 4 ? '2' : '1',
    bmkssj: state === '等待报名' && isUnannounced ? '' : timeInDays(opens + shift),
    bmjssj: timeInDays(closes + shift),
    jpqssjj: state === '等待竞价' && isUnannounced ? '' : timeInDays(begins + shift),
    jpjssj: timeInDays(ends + shift),
    qsjpjg: startPrice,
    jgdwText: 'tdjydwText' in project ? project.tdjydwText : '',
    bidIncrement: Math.max(1, Math.round(startPrice / 50)),
    delayPeriod: 5,
    sfjnbzj: turn % 5 ? '1' : '0',
    bzj: Math.round(startPrice * 0.2),
    sfbmf: turn % 3 ? '0' : '1',
    bmf: 200,
    sfjzf: '1',
    jzf: turn % 4 ? 300 : '按成交价的1%收取',
    bmrsyq: 3,
    yxgmrText: turn % 4 === 2 ? '本集体经济组织成员' : '',
    sfyxgmr: turn % 4 === 2 ? '1' : '0',
    btj: '具有完全民事行为能力的自然人，或依法设立的法人、农民专业合作社；无不良信用记录。',
    bmxz: '报名资料审核通过后，请在报名截止前缴清保证金。未成交的，保证金在竞价结束后五个工作日内原路退回。',
    yq: '身份证或营业执照；农业经营能力说明；银行资信证明（如有）。',
    ifRequiredFj: turn % 3 ? '0' : '1',
  }
}

export interface SampleBidding extends ReturnType<typeof createBidding> {
  /** "1" once the winner has signed, and the signature. */
  isCjqrs: string
  cjqrs: string
  /** Winner of an auction held on this server. In the sample auctions, the best bid wins. */
  winner?: string
  /** Number of extensions, and the length of each in seconds. */
  delays: number
  delaySeconds: number
  /** The price that ends a descending bidding. */
  limit: number
  /** A practice round: it begins as soon as a bidder is admitted. */
  practice?: boolean
}

export const biddings = projects
  .filter(({ lzjyfs }) => lzjyfs === 1)
  .map((project, turn): SampleBidding => {
    const terms = createBidding(project, turn)
    return {
      ...terms,
      isCjqrs: '',
      cjqrs: '',
      delays: 0,
      delaySeconds: terms.delayPeriod * 60,
      limit: terms.qsjpjg - 20 * terms.bidIncrement,
    }
  })

const bidderNames = '田丰年 禾望春 谷秋实 麦长河 苗春燕 乔大林 桑巧云 柳志远 温桂香 程冬生'.split(
  ' ',
)

/** States of the sample accounts' registrations, in rotation. */
const ownStates = [5, 4, 5, 1, 3, 2, 5]

function createRegistrations({ jpid, project, state, sfyxgmr }: SampleBidding, turn: number) {
  if (state === '等待报名') return []
  const strangerCount = Math.floor(randomBetween(2, 8, jpid))
  const members = people.filter(
    ({ entities }, index) => entities[0]?.shzt === '1' && (turn + index) % 4 !== 0,
  )
  const bidders = [
    ...members.map(({ userId, entities }) => ({ userid: userId, cjr: entities[0]!.name })),
    ...bidderNames
      .slice(0, strangerCount)
      .map((cjr, index) => ({ userid: `177${index}${jpid.slice(4)}`, cjr })),
  ]
  return bidders.map(({ userid, cjr }, index): SampleRegistration => {
    const isMember = index < members.length
    const isSettled = statesWithBids.includes(state) && turn % 3 !== 0
    const zt = isMember && !isSettled ? ownStates[(turn + index) % ownStates.length]! : 5
    return {
      id: `18${jpid.slice(4)}${String(index).padStart(2, '0')}`,
      jpid,
      userid,
      cjr,
      jph: `JP${String(100 + Math.floor(900 * seededRandom('number', jpid, index)))}${index}`,
      zt,
      sfyxgmr: sfyxgmr === '1' && index === 0 ? '1' : '0',
      xzqh: project.regionCode,
      bmfpz: '',
      jzfpz: '',
      bzjpz: zt === 5 ? `photos/receipt-${index}.jpg` : '',
      shjy: zt === 3 ? '身份证照片不清晰，请重新提交' : '',
    }
  })
}

export const registrations = biddings.flatMap(createRegistrations)

/** Returns the bids, best first. In descending biddings, the lowest one is the best. */
function createBids({
  jpid,
  state,
  jpfs,
  qsjpjg,
  bidIncrement,
  jpqssjj,
}: SampleBidding): SampleBid[] {
  if (!statesWithBids.includes(state)) return []
  const bidders = registrations.filter((row) => row.jpid === jpid && row.zt === 5)
  const count = Math.floor(randomBetween(0, 16, 'bids', jpid))
  const priceStep = jpfs === '2' ? -bidIncrement : bidIncrement
  return Array.from({ length: bidders.length ? count : 0 }, (_, index) => {
    const { userid, jph, sfyxgmr } = pick(bidders, 'bid', jpid, index)
    return {
      id: `18${jpid.slice(5)}${String(index).padStart(3, '0')}`,
      jpid,
      userid,
      jph,
      dqjpjg: qsjpjg + priceStep * (index + 1),
      jpsj: dayjs(jpqssjj)
        .add(index * 97 + 20, 'second')
        .format('YYYY-MM-DD HH:mm:ss'),
      dqzt: index === count - 1 ? '领先' : '出局',
      sfyxgmrFlag: sfyxgmr === '1',
    }
  }).reverse()
}

export const bids = biddings.flatMap(createBids)
