import dayjs from 'dayjs'
import { people } from '../core/people'
import { findDictEntry } from './dictionaries'
import { pick, randomBetween, seededRandom } from './seededRandom'
import { projects, type SampleProject } from './trades'

/** Times in days from now: start and end of the registration, start and end of the bidding. */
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

/** States of the biddings, in rotation. Three of them occur twice as often as the others. */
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

/** A bidder's registration for a bidding. Some bidders have accounts, the others are invented. */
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

function createBidding(project: SampleProject, biddingIndex: number) {
  const state = stateRotation[biddingIndex % stateRotation.length]!
  const [registrationStart, registrationEnd, biddingStart, biddingEnd] = scheduleByState[state] as [
    number,
    number,
    number,
    number,
  ]
  const dayShift = randomBetween(0, 0.2, project.id)
  const startPrice = 'gpdj' in project ? Number(project.gpdj) : 0
  const mode = (biddingIndex % 4) + 1
  // Whether a bidding that waits for a start has no time for it yet.
  const isUnannounced = biddingIndex % 10 === 7
  return {
    jpid: `19${project.id.slice(2)}`,
    project,
    state,
    jpzt: findDictEntry('竞价项目状态', state).dictCode,
    jpfs: String(mode),
    jjfs: biddingIndex % 9 === 4 ? '2' : '1',
    bmkssj: state === '等待报名' && isUnannounced ? '' : timeInDays(registrationStart + dayShift),
    bmjssj: timeInDays(registrationEnd + dayShift),
    jpqssjj: state === '等待竞价' && isUnannounced ? '' : timeInDays(biddingStart + dayShift),
    jpjssj: timeInDays(biddingEnd + dayShift),
    qsjpjg: startPrice,
    jgdwText: 'tdjydwText' in project ? project.tdjydwText : '',
    bidIncrement: Math.max(1, Math.round(startPrice / 50)),
    delayPeriod: 5,
    sfjnbzj: biddingIndex % 5 ? '1' : '0',
    bzj: Math.round(startPrice * 0.2),
    sfbmf: biddingIndex % 3 ? '0' : '1',
    bmf: 200,
    sfjzf: '1',
    jzf: biddingIndex % 4 ? 300 : '按成交价的1%收取',
    bmrsyq: 3,
    yxgmrText: biddingIndex % 4 === 2 ? '本集体经济组织成员' : '',
    sfyxgmr: biddingIndex % 4 === 2 ? '1' : '0',
    btj: '具有完全民事行为能力的自然人，或依法设立的法人、农民专业合作社；无不良信用记录。',
    bmxz: '报名资料审核通过后，请在报名截止前缴清保证金。未成交的，保证金在竞价结束后五个工作日内原路退回。',
    yq: '身份证或营业执照；农业经营能力说明；银行资信证明（如有）。',
    ifRequiredFj: biddingIndex % 3 ? '0' : '1',
  }
}

export interface SampleBidding extends ReturnType<typeof createBidding> {
  /** `isCjqrs`: "1" once the winner has signed the confirmation. `cjqrs`: the signature. */
  isCjqrs: string
  cjqrs: string
  /** User id of the winner, if the bidding ended after the server started. In earlier biddings, the best bid won. */
  winner?: string
  /** Number of extensions so far, and the length of an extension in seconds. */
  delays: number
  delaySeconds: number
  /** Lowest allowed price in a descending bidding. Once a user has bid it, others can only match it. */
  limit: number
  /** Whether this is a practice round, which starts soon after a bidder is admitted. */
  practice?: boolean
}

export const biddings = projects
  .filter(({ lzjyfs }) => lzjyfs === 1)
  .map((project, biddingIndex): SampleBidding => {
    const terms = createBidding(project, biddingIndex)
    return {
      ...terms,
      isCjqrs: terms.state === '已成交' ? '1' : '',
      cjqrs: '',
      delays: 0,
      delaySeconds: terms.delayPeriod * 60,
      limit: terms.qsjpjg - 20 * terms.bidIncrement,
    }
  })

const bidderNames = '田丰年 禾望春 谷秋实 麦长河 苗春燕 乔大林 桑巧云 柳志远 温桂香 程冬生'.split(
  ' ',
)

/** States (`zt`) of the accounts' registrations, in rotation, for biddings that haven't admitted all bidders. */
const accountStates = [5, 4, 5, 1, 3, 2, 5]

function createRegistrations(
  { jpid, project, state, sfyxgmr }: SampleBidding,
  biddingIndex: number,
) {
  if (state === '等待报名') return []
  const inventedBidderCount = Math.floor(randomBetween(2, 8, jpid))
  const certifiedPeople = people.filter(
    ({ entities }, index) => entities[0]?.shzt === '1' && (biddingIndex + index) % 4 !== 0,
  )
  const bidders = [
    ...certifiedPeople.map(({ userId, entities }) => ({ userid: userId, cjr: entities[0]!.name })),
    ...bidderNames
      .slice(0, inventedBidderCount)
      .map((cjr, index) => ({ userid: `177${index}${jpid.slice(4)}`, cjr })),
  ]
  return bidders.map(({ userid, cjr }, index): SampleRegistration => {
    const hasAccount = index < certifiedPeople.length
    const areAllAdmitted = statesWithBids.includes(state) && biddingIndex % 3 !== 0
    const zt =
      hasAccount && !areAllAdmitted
        ? accountStates[(biddingIndex + index) % accountStates.length]!
        : 5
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

/** Returns the bids of a bidding, best first. In descending biddings, the lowest bid is the best. */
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
