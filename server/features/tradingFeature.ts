import type { FastifyRequest } from 'fastify'
import { answerList, type Given, type Listing } from '../core/listing'
import type { Person } from '../core/people'
import { askedBy, loggedIn, type Platform, textsOf } from '../core/platform'
import { ok, Refusal } from '../core/reply'
import { resource } from '../core/resource'
import { biddings, registrations } from '../data/biddings'
import { dealNotice } from '../data/dealNotices'
import { marks } from '../data/recordMarks'
import { isWithinRegion } from '../data/regionsSamples'
import { supplyRegistrations } from '../data/supplyApplications'
import { projects } from '../data/trades'
import { factsOf, ringOf } from '../data/tradesFacts'
import { keepAttachments, notices } from '../data/tradesNotices'
import { termsOf, type TradingRow, tradingRows, winnerOf } from '../data/tradingRows'
import { askedBidding, registrationOf } from './bidsFeature'
import { certifiedEntity } from './certificationFeature'

/** Values to sort by, keyed by `orderLx`. */
const orders: Partial<Record<string, (row: TradingRow) => number>> = {
  2: (row) => ('zmj' in row ? row.zmj : 0),
  5: ({ wgrs }) => wgrs,
  6: ({ bmrnums }) => bmrnums,
}

function inOrder(
  a: TradingRow,
  b: TradingRow,
  { orderLx = '', orderRole, timeOrder, optionsxzqh }: Given,
) {
  const measure = orders[orderLx]
  // Village pages always send `timeOrder`: there any other sort order takes precedence.
  if (!measure || !orderRole || (timeOrder && !optionsxzqh)) return 0
  return orderRole === '1' ? measure(a) - measure(b) : measure(b) - measure(a)
}

const isNamed = ({ xmmc }: TradingRow, text: string) => xmmc.includes(text)

const list: Omit<Listing<TradingRow>, 'only'> = {
  equals: ['lzjyfs'],
  where: {
    search: isNamed,
    xzqh: ({ regionCode }, wanted) => isWithinRegion(regionCode, wanted),
    jypz: (row, id) => 'jypz' in row && row.jypz === id,
    twolx: (row, id) => 'varietyId' in row && row.varietyId === id,
    xzzt: (row, codes) => 'xzzt' in row && codes.split(',').includes(String(row.xzzt)),
    jpzt: (row, codes) => 'jpzt' in row && codes.split(',').includes(String(row.jpzt)),
  },
  sort: inOrder,
}

const follows = marks('follow', projects)

export function trading(platform: Platform) {
  keepAttachments()
  resource<TradingRow>(platform, {
    rows: tradingRows,
    list: [
      { path: '/portal/api/mh/tdjyqAppOrMh/list' },
      {
        ...list,
        path: '/portal/api/mh/tJyglJyxxTdjyq/list',
        only: ({ lzjyfs }) => lzjyfs !== 1,
        // The village map needs the border, and the village pages reuse this row without a new request.
        show(row) {
          const { jzd, bXxjs: content } = factsOf(row)
          return { ...row, jzd, content }
        },
      },
      { ...list, path: '/portal/api/tJyglJpgl/mh/mhList', only: ({ lzjyfs }) => lzjyfs === 1 },
    ],
    detail: {
      path: '/portal/api/mh/tJyglJyxxTdjyq/details/:id',
      show: (row, asker) => ({ ...row, ...factsOf(row), ...ownMarks(row.id, asker) }),
    },
  })

  platform.get('/portal/api/tJyglJpgl/getJpglInfo', (request) => {
    const bidding = askedBidding(request)
    const asker = askedBy(request)
    const { xmmc, xzqh, bXmtp } = bidding.project
    return ok({
      ...termsOf(bidding),
      xzqh,
      wgrs: bidding.project.wgrs,
      tdjyqDto: { xmmc, xzqh, bXmtp },
      bmrInfo: { ...registrationOf(asker, bidding), jyztDTO: certifiedEntity(asker) },
    })
  })
  platform.get('/portal/api/tJyglJpgl/mh/mhJpBmrList1', (request) => {
    const found = registrations
      .filter(({ jpid, zt }) => jpid === textsOf(request).jpid && zt === 5)
      .map(({ jph, cjr, sfyxgmr }) => ({ jph, cjr, sfyxgmr }))
    return ok({ rows: found, total: found.length })
  })

  platform.get('/portal/api/tGemoCqjy/getByXmid', (request) => {
    const project = projects.find(({ xmid }) => xmid === textsOf(request).xmid)
    // Every second project has survey data. The road is a line, without an area.
    if (!project || Number(project.id.slice(-1)) % 2) return ok([])
    const ring = ringOf(project)
    const plot = { type: 'Polygon', coordinates: [[...ring, ring[0]]] }
    const road = { type: 'LineString', coordinates: ring.slice(0, 2) }
    return ok([plot, road].map((shape) => ({ name: '', geoJson: JSON.stringify(shape) })))
  })
  platform.get('/portal/api/mh/tJyglJygl/getInfoByCondition', (request) => {
    const bidding = biddings.find(({ project }) => project.xmid === textsOf(request).xmid)
    if (bidding?.state !== '已成交') return ok([])
    // Not always the first bid: ties at the lowest price are decided at random.
    const userId = winnerOf(bidding)
    const winner = registrations.find((row) => row.jpid === bidding.jpid && row.userid === userId)
    if (!winner) return ok([])
    const deal = {
      lzqx: '5年',
      lrfmc: winner.cjr,
      sfzhm: '4301**********0017',
      lrfdz: '云禾省岚浦市霖渚县',
    }
    return ok([deal])
  })

  resource<(typeof notices)[number]>(platform, {
    rows: notices,
    list: { path: '/portal/api/tJyglGgxx/list', equals: ['glid', 'gglx', 'lx'] },
  })
  platform.get('/portal/api/tJyglGgxx/getGgxxByJpid', (request) => {
    // For `lx` "1" the id is the bidding's, otherwise the project's.
    const { jpid: id, lx, gglx } = textsOf(request)
    if (gglx === '2') return ok(dealNotice(askedBidding(request)))
    const notice = notices.find(
      (row) => row.lx === lx && row.gglx === gglx && id === (lx === '1' ? row.jpid : row.glid),
    )
    return ok(notice ?? null)
  })

  platform.post('/portal/api/tUserCollect', (request) => {
    follows.set(loggedIn(request).userId, followed(request), true)
    return ok()
  })
  platform.delete('/portal/api/tUserCollect/removeCollect', (request) => {
    follows.set(loggedIn(request).userId, followed(request), false)
    return ok()
  })
  platform.get('/portal/api/tUserCollect/list', (request) => {
    const { userId } = loggedIn(request)
    const wantsBiddings = textsOf(request).collectTypes === '1'
    const followed = (row: TradingRow) =>
      (row.lzjyfs === 1) === wantsBiddings && follows.has(userId, row)
    const shown = (row: TradingRow) => ({ ...row, scType: wantsBiddings ? 1 : 2 })
    const ofUser = { only: followed, where: { search: isNamed } }
    return ok(answerList(tradingRows, ofUser, textsOf(request), undefined, shown))
  })
  platform.post('/portal/api/mh/tJyglJyzt/baoming', (request) => {
    const { userId } = loggedIn(request)
    const project = projects.find(({ xmid }) => xmid === textsOf(request).xmId)
    if (!project) throw new Refusal('项目不存在或已下架')
    if (supplyRegistrations.has(userId, project)) throw new Refusal('您已报名该项目，请勿重复报名')
    supplyRegistrations.set(userId, project, true)
    return ok('报名成功，请等待村集体联系您')
  })
}

/** Returns the project to follow, by a bidding's `jpid` or any other project's `xmid`. */
function followed(request: FastifyRequest) {
  const { uuid } = textsOf(request)
  const project =
    biddings.find(({ jpid }) => jpid === uuid)?.project ??
    projects.find(({ xmid }) => xmid === uuid)
  if (!project) throw new Refusal('项目不存在或已下架')
  return project
}

const ownMarks = (id: string, asker?: Person) => ({
  issc: follows.has(asker?.userId, { id }) ? 1 : 2,
  isbm: supplyRegistrations.has(asker?.userId, { id }) ? 1 : 0,
})
