import dayjs from 'dayjs'
import type { FastifyRequest } from 'fastify'
import { createReviewer } from '../core/createReviewer'
import { now } from '../core/now'
import { type Feature, findUser, readChanges, readParams, requireUser } from '../core/platform'
import { createId, ok, RequestError } from '../core/reply'
import { receiveFile } from '../core/storedFiles'
import {
  biddings,
  registrations,
  type SampleBidding,
  type SampleRegistration,
} from '../data/biddings'
import { scheduleStart } from '../data/practiceRounds'
import { tradingRows, updateRow, winnerOf } from '../data/tradingRows'
import { openRoom, signDeal } from './auctionRoom'
import { findRequestedBidding, registrationOf } from './bidsFeature'
import { getDefaultEntity } from './certificationFeature'

const biddingOf = ({ jpid }: SampleRegistration) => biddings.find((each) => each.jpid === jpid)!

/** Whether registered users can still send documents and pay. */
const canCompleteRegistration = ({ state, jpqssjj }: SampleBidding) =>
  state === '报名中' || (state === '报名结束' && now().isBefore(jpqssjj))

const requiresFees = ({ sfjnbzj, sfbmf }: SampleBidding) => [sfjnbzj, sfbmf].includes('1')

function onRegistrationConfirmed(registration: SampleRegistration) {
  const bidding = biddingOf(registration)
  scheduleStart(bidding, () => openRoom(bidding))
}

const reviewRegistration = createReviewer<SampleRegistration>({
  pending: { zt: 1 },
  approved: { zt: 4 },
  rejected: { zt: 3 },
  reasonField: 'shjy',
  onReviewed(registration) {
    if (registration.zt !== 4 || requiresFees(biddingOf(registration))) return
    registration.zt = 5
    onRegistrationConfirmed(registration)
  },
})
const reviewVouchers = createReviewer<SampleRegistration>({
  pending: { zt: 4 },
  approved: { zt: 5 },
  rejected: { zt: 4, bmfpz: '', jzfpz: '', bzjpz: '' },
  onReviewed: (registration) => registration.zt === 5 && onRegistrationConfirmed(registration),
})

/** Returns the user's registration by id, unless it is too late to complete it. */
function findOpenRegistration(request: FastifyRequest) {
  const registration = findOwnRegistration(request)
  if (!canCompleteRegistration(biddingOf(registration))) throw new RequestError('报名已结束')
  return registration
}

/** Returns the user's registration by id. */
function findOwnRegistration(request: FastifyRequest) {
  const { userId } = requireUser(request)
  const { bmrid } = readParams(request)
  const registration = registrations.find(({ id }) => id === bmrid)
  if (registration?.userid !== userId) throw new RequestError('报名记录不存在')
  return registration
}

function register(request: FastifyRequest) {
  const person = requireUser(request)
  const bidding = findRequestedBidding(request)
  const { fj = '', sqsmj = '' } = readParams(request)
  const [entity] = person.entities
  const previousRegistration = registrationOf(person, bidding)
  if (entity?.shzt !== '1') throw new RequestError('请先完成实名认证')
  if (bidding.state !== '报名中') throw new RequestError('报名已结束')
  if (previousRegistration && previousRegistration.zt !== 3)
    throw new RequestError('您已报名，请勿重复提交')
  if (bidding.ifRequiredFj === '1' && !fj) throw new RequestError('请上传补充资料')
  const registration = previousRegistration ?? {
    id: createId(),
    jpid: bidding.jpid,
    userid: person.userId,
    cjr: entity.name,
    jph: `JP${String(registrations.length).slice(-4)}`,
    zt: 1,
    sfyxgmr: '0',
    xzqh: bidding.project.xzqh,
    bmfpz: '',
    jzfpz: '',
    bzjpz: '',
    shjy: '',
  }
  if (!previousRegistration) registrations.unshift(registration)
  Object.assign(registration, { fj, sqsmj })
  updateRow(bidding)
  reviewRegistration(registration)
}

const hasVouchers = ({ bmfpz, jzfpz, bzjpz }: SampleRegistration) => !!(bmfpz || jzfpz || bzjpz)

const isApproved = ({ zt }: SampleRegistration) => [2, 4, 5].includes(zt)

/** Returns a registration's steps: 1 current, 2 passed, 3 rejected. */
function stepsOf(registration: SampleRegistration, bidding: SampleBidding) {
  const { zt } = registration
  const openedAt = dayjs(bidding.bmkssj)
  // The times of the registration steps are invented: within the first day of the registration period.
  const periodMs = Math.min(dayjs(bidding.bmjssj).diff(openedAt), 86_400_000)
  const formatTimeAt = (fraction: number) =>
    openedAt.add(fraction * periodMs, 'ms').format('YYYY-MM-DD HH:mm')
  const hasBegun = ['竞价中', '已结束', '定标审核中', '已成交', '竞价结束'].includes(bidding.state)
  const steps: [string, number, string?][] = [
    ['提交报名申请', 2, formatTimeAt(0.1)],
    ['通过资格审查', { 1: 1, 3: 3 }[zt] ?? 2, isApproved(registration) ? formatTimeAt(0.5) : ''],
  ]
  if (isApproved(registration))
    steps.push(['提交缴费凭证', hasVouchers(registration) || zt === 5 ? 2 : 1])
  if (zt === 5) steps.push(['已缴费', 2], ['报名成功', 2, formatTimeAt(1)])
  if (zt === 5 && hasBegun)
    steps.push(['竞价开始', bidding.state === '竞价中' ? 1 : 2, bidding.jpqssjj.slice(0, 16)])
  if (zt === 5 && winnerOf(bidding)) steps.push(['竞价结果', 2, bidding.jpjssj.slice(0, 16)])
  return steps.map(([name, state, showTime = '']) => ({ name, zt: state, showTime }))
}

/** Values of `jpzt` that filter by the state of the user's registration. All others filter by the bidding's state. */
const stateFilters: Partial<Record<string, (row: { jpzt?: string; bmrJpzt: number }) => boolean>> =
  {
    '2T5': ({ bmrJpzt }) => bmrJpzt === 5,
    '2T3': ({ bmrJpzt }) => bmrJpzt === 3,
  }

/** Serves bidders' registrations with their fees and progress, and the winner's signature. */
export const addBiddingRegistrationRoutes: Feature = (platform) => {
  platform.get('/portal/api/tJyglJpgl/mh/mhMyJpList', (request) => {
    const { userId } = requireUser(request)
    const { jpzt = '', search = '', pageNum = 1, pageSize = 10 } = readParams(request)
    const ownBiddings = registrations.flatMap((ownRegistration) => {
      if (ownRegistration.userid !== userId) return []
      const project = tradingRows.find((row) => 'jpid' in row && row.jpid === ownRegistration.jpid)
      if (!project || !('jpid' in project) || !project.xmmc.includes(search)) return []
      const { id: bmid, zt: bmrJpzt, bmfpz, jzfpz, bzjpz } = ownRegistration
      const row = { ...project, bmid, bmrJpzt, bmfpz, jzfpz, bzjpz }
      return !jpzt || (stateFilters[jpzt]?.(row) ?? row.jpzt === jpzt) ? [row] : []
    })
    const startIndex = (Number(pageNum) - 1) * Number(pageSize)
    return ok({
      rows: ownBiddings.slice(startIndex, startIndex + Number(pageSize)),
      total: ownBiddings.length,
    })
  })

  platform.post('/portal/api/tJyglJpgl/bmJpmx', (request) => {
    register(request)
    return ok(null, '报名成功')
  })
  platform.post('/portal/api/tJyglJpgl/supervise/sendJpglBmApproval', (request) => {
    const registration = findOpenRegistration(request)
    if (![1, 3].includes(registration.zt)) throw new RequestError('报名已通过审核，无需重新提交')
    Object.assign(registration, readChanges(request, ['fj']))
    reviewRegistration(registration)
    return ok(null, '提交成功，请等待审核')
  })

  platform.get('/portal/api/tJyglLrfsq/getFyInfo', (request) => {
    const { bmfpz, jzfpz, bzjpz, ...registration } = findOwnRegistration(request)
    const { project, bmjssj, sfjnbzj, bzj, sfbmf, bmf, sfjzf, jzf } = biddingOf({
      bmfpz,
      jzfpz,
      bzjpz,
      ...registration,
    })
    return ok({
      bmfpz,
      jzfpz,
      bzjpz,
      bmjssj,
      sfjnbzj,
      bzj,
      sfbmf,
      bmf,
      sfjzf,
      jzf,
      xmmc: project.xmmc,
      xmtp: project.bXmtp,
      gsmc: '岚浦市农村产权交易中心',
      khh: '云禾农村商业银行岚浦支行',
      yhzh: '6230 0000 1234 5678 901',
    })
  })
  platform.post('/portal/api/tJyglJpgl/bmfyUpload', (request) => {
    const registration = findOpenRegistration(request)
    const vouchers = readChanges(request, ['bmfpz', 'jzfpz', 'bzjpz'])
    const { bmfpz, bzjpz } = { ...registration, ...vouchers }
    const { sfjnbzj, sfbmf } = biddingOf(registration)
    if (!isApproved(registration) || registration.zt === 5) throw new RequestError('当前无需缴费')
    if ((sfjnbzj === '1' && !bzjpz) || (sfbmf === '1' && !bmfpz))
      throw new RequestError('请上传相关凭证后再提交！')
    Object.assign(registration, vouchers)
    reviewVouchers(registration)
    return ok()
  })

  platform.get('/portal/api/tJyglLrfsq/getJpSqsData', (request) => {
    const person = requireUser(request)
    const bidding = findRequestedBidding(request)
    const { project, bzj, bmf, jzf } = bidding
    const entity = getDefaultEntity(person)
    return ok({
      sqsmc: '农村产权竞价',
      xzqhText: '岚浦市',
      lcfmc: '',
      ggmc: `${project.xmmc}公告`,
      xmmc: project.xmmc,
      bzjText: `保证金${bzj}元`,
      bmfText: bidding.sfbmf === '1' ? `报名费${bmf}元` : '',
      jzfText: typeof jzf === 'number' ? `交易鉴证服务费${jzf}元` : `交易鉴证服务费${jzf}`,
      lxdh: entity?.lxdh,
      addr: entity?.addr,
      currentDate: now().format('YYYY年MM月DD日'),
    })
  })
  platform.post('/portal/api/tJyglLrfsq/downJpSQS', async (request) => {
    requireUser(request)
    return ok((await receiveFile(request)).name)
  })
  platform.put('/portal/api/tJyglJpgl', (request) => {
    const { userId } = requireUser(request)
    const bidding = findRequestedBidding(request)
    const { cjqrs } = readParams(request)
    if (bidding.state !== '定标审核中' || winnerOf(bidding) !== userId)
      throw new RequestError('只有竞得人可以签署成交申请书')
    if (bidding.isCjqrs) throw new RequestError('您已签署成交申请书')
    if (!cjqrs) throw new RequestError('请先签署成交申请书')
    signDeal(bidding, cjqrs)
    return ok()
  })

  platform.get('/portal/api/tJyglJpgl/getAppBmrJpProcess', (request) => {
    const bidding = findRequestedBidding(request)
    const registration = registrationOf(findUser(request), bidding)
    if (!registration) throw new RequestError('报名记录不存在')
    return ok({
      bmid: registration.id,
      jpid: bidding.jpid,
      loginUserid: registration.userid,
      tdjyqid: bidding.project.id,
      xmid: bidding.project.xmid,
      xzqh: registration.xzqh,
      processList: stepsOf(registration, bidding),
    })
  })
}
