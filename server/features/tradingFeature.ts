/*
 * Serves the trading part of the portal: project and bidding lists, details, notices, follows and
 * registrations. Lists and details go through `addResourceRoutes`, while replies that combine
 * several sources have handlers of their own. Biddings and other projects share `tradingRows`, and
 * `lzjyfs` 1 marks the biddings. Two mark stores hold what users do: the follow routes write to
 * `followedProjects` and the sign-up route to `supplyRegistrations`, and the detail reply reads
 * both through `getOwnMarks`.
 */
import type { FastifyRequest } from 'fastify'
import { addResourceRoutes } from '../core/addResourceRoutes'
import { createListData, type Listing, type RequestParams } from '../core/listing'
import type { Person } from '../core/people'
import { findUser, type Platform, readParams, requireUser } from '../core/platform'
import { ok, RequestError } from '../core/reply'
import { biddings, registrations } from '../data/biddings'
import { createWinnerNotice } from '../data/dealNotices'
import { createMarkStore } from '../data/recordMarks'
import { isWithinRegion } from '../data/regionsSamples'
import { supplyRegistrations } from '../data/supplyApplications'
import { projects } from '../data/trades'
import { createOutline, getProjectDetails } from '../data/tradesFacts'
import { notices, storeAttachments } from '../data/tradesNotices'
import { toPublicBidding, type TradingRow, tradingRows, winnerOf } from '../data/tradingRows'
import { findRequestedBidding, registrationOf } from './bidsFeature'
import { getDefaultEntity } from './certificationFeature'

/** Values to sort by, keyed by `orderLx`. */
const sortValues: Partial<Record<string, (row: TradingRow) => number>> = {
  // The field exists on some kinds of rows only; the others sort as 0.
  2: (row) => ('zmj' in row ? row.zmj : 0),
  5: ({ wgrs }) => wgrs,
  6: ({ bmrnums }) => bmrnums,
}

/**
 * Returns 0 when no sorting applies, which leaves rows in their given order because array sorting
 * is stable. An `orderRole` of "1" sorts ascending, any other value that isn't empty descending:
 * for 3 and 8 applicants, "1" gives -5 and puts the 3 first.
 */
function compareRows(
  a: TradingRow,
  b: TradingRow,
  { orderLx = '', orderRole, timeOrder, optionsxzqh }: RequestParams,
) {
  const getSortValue = sortValues[orderLx]
  // `timeOrder` keeps the order by time, unless `optionsxzqh` is sent, too: the page with a village's listings always
  // sends both.
  if (!getSortValue || !orderRole || (timeOrder && !optionsxzqh)) return 0
  return orderRole === '1' ? getSortValue(a) - getSortValue(b) : getSortValue(b) - getSortValue(a)
}

const nameContains = ({ xmmc }: TradingRow, text: string) => xmmc.includes(text)

/**
 * Shared by two lists, which must each add their own `isListed`. The `in` checks are needed
 * because the rows are of several types: a row without the field never matches that filter.
 */
const projectListing: Omit<Listing<TradingRow>, 'isListed'> = {
  exactFilters: ['lzjyfs'],
  customFilters: {
    search: nameContains,
    xzqh: ({ regionCode }, code) => isWithinRegion(regionCode, code),
    jypz: (row, id) => 'jypz' in row && row.jypz === id,
    twolx: (row, id) => 'varietyId' in row && row.varietyId === id,
    // Accepts several codes separated by commas: "1,3" matches rows whose `xzzt` is 1 or 3. The
    // number has to become a string first, as `includes` compares strictly.
    xzzt: (row, codes) => 'xzzt' in row && codes.split(',').includes(String(row.xzzt)),
    jpzt: (row, codes) => 'jpzt' in row && codes.split(',').includes(String(row.jpzt)),
  },
  sort: compareRows,
}

/**
 * Biddings are followed through their project, so this one store covers both kinds of rows.
 */
const followedProjects = createMarkStore('follow', projects)

export function addTradingRoutes(platform: Platform) {
  storeAttachments()
  addResourceRoutes<TradingRow>(platform, {
    rows: tradingRows,
    list: [
      { path: '/portal/api/mh/tdjyqAppOrMh/list' },
      {
        ...projectListing,
        path: '/portal/api/mh/tJyglJyxxTdjyq/list',
        // This condition and the one of the next list are opposites, so every row appears in
        // exactly one of the two.
        isListed: ({ lzjyfs }) => lzjyfs !== 1,
        // The village map needs the outline, and the detail page that it opens shows this row without a new request.
        convertOutput(row) {
          const { jzd, bXxjs: content } = getProjectDetails(row)
          return { ...row, jzd, content }
        },
      },
      {
        ...projectListing,
        path: '/portal/api/tJyglJpgl/mh/mhList',
        isListed: ({ lzjyfs }) => lzjyfs === 1,
      },
    ],
    detail: {
      path: '/portal/api/mh/tJyglJyxxTdjyq/details/:id',
      // The order of the spreads matters: details replace row fields of the same name, and the
      // person's own marks replace both.
      convertOutput: (row, person) => ({
        ...row,
        ...getProjectDetails(row),
        ...getOwnMarks(row.id, person),
      }),
    },
  })

  platform.get('/portal/api/tJyglJpgl/getJpglInfo', (request) => {
    const bidding = findRequestedBidding(request)
    const person = findUser(request)
    const { xmmc, xzqh, bXmtp } = bidding.project
    // The project's `xzqh` and `wgrs` come after the spread, so they win over fields of the same
    // name in the public bidding.
    return ok({
      ...toPublicBidding(bidding),
      xzqh,
      wgrs: bidding.project.wgrs,
      tdjyqDto: { xmmc, xzqh, bXmtp },
      bmrInfo: { ...registrationOf(person, bidding), jyztDTO: getDefaultEntity(person) },
    })
  })
  // Lists the registrations of a bidding with `zt` 5, reduced to three fields so that user ids
  // stay out of the reply. There is no paging: `total` is the length of `rows`.
  platform.get('/portal/api/tJyglJpgl/mh/mhJpBmrList1', (request) => {
    const bidders = registrations
      .filter(({ jpid, zt }) => jpid === readParams(request).jpid && zt === 5)
      .map(({ jph, cjr, sfyxgmr }) => ({ jph, cjr, sfyxgmr }))
    return ok({ rows: bidders, total: bidders.length })
  })

  platform.get('/portal/api/tGemoCqjy/getByXmid', (request) => {
    const project = projects.find(({ xmid }) => xmid === readParams(request).xmid)
    // Every second project has survey data. The road is a line, without an area.
    if (!project || Number(project.id.slice(-1)) % 2) return ok([])
    const ring = createOutline(project)
    // GeoJSON requires a polygon's ring to end at its first point, so that point is repeated. The
    // road reuses the first two points and so runs along one side of the plot.
    const plot = { type: 'Polygon', coordinates: [[...ring, ring[0]]] }
    const road = { type: 'LineString', coordinates: ring.slice(0, 2) }
    return ok([plot, road].map((shape) => ({ name: '', geoJson: JSON.stringify(shape) })))
  })
  platform.get('/portal/api/mh/tJyglJygl/getInfoByCondition', (request) => {
    const bidding = biddings.find(({ project }) => project.xmid === readParams(request).xmid)
    // The optional chaining also covers a project without a bidding: both cases reply with an
    // empty list. Otherwise the list holds a single deal.
    if (bidding?.state !== '已成交') return ok([])
    // The winner isn't always the first bidder: if several bid the lowest allowed price, one is chosen at random.
    const userId = winnerOf(bidding)
    // Needs both ids, since the same user can be registered for several biddings.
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

  addResourceRoutes<(typeof notices)[number]>(platform, {
    rows: notices,
    list: { path: '/portal/api/tJyglGgxx/list', exactFilters: ['glid', 'gglx', 'lx'] },
  })
  platform.get('/portal/api/tJyglGgxx/getGgxxByJpid', (request) => {
    // For `lx` "1" the id is the bidding's, otherwise the project's.
    const { jpid: id, lx, gglx } = readParams(request)
    // Winner notices are created from the bidding on request, so this case must come before the
    // search in the stored notices.
    if (gglx === '2') return ok(createWinnerNotice(findRequestedBidding(request)))
    const notice = notices.find(
      (row) => row.lx === lx && row.gglx === gglx && id === (lx === '1' ? row.jpid : row.glid),
    )
    return ok(notice ?? null)
  })

  // Arguments are evaluated from left to right, so the login is checked before the project is
  // looked up. The same holds for removing a follow.
  platform.post('/portal/api/tUserCollect', (request) => {
    followedProjects.set(requireUser(request).userId, findFollowTarget(request), true)
    return ok()
  })
  platform.delete('/portal/api/tUserCollect/removeCollect', (request) => {
    followedProjects.set(requireUser(request).userId, findFollowTarget(request), false)
    return ok()
  })
  platform.get('/portal/api/tUserCollect/list', (request) => {
    const { userId } = requireUser(request)
    const wantsBiddings = readParams(request).collectTypes === '1'
    // Keeps rows of the requested kind: with `collectTypes` "1" just the biddings, with any other
    // value just the rest. `scType` then tells the app which kind it received.
    const isFollowed = (row: TradingRow) =>
      (row.lzjyfs === 1) === wantsBiddings && followedProjects.has(userId, row)
    const showFollowedRow = (row: TradingRow) => ({ ...row, scType: wantsBiddings ? 1 : 2 })
    const followedListing = { isListed: isFollowed, customFilters: { search: nameContains } }
    return ok(
      createListData(tradingRows, followedListing, readParams(request), undefined, showFollowedRow),
    )
  })
  platform.post('/portal/api/mh/tJyglJyzt/baoming', (request) => {
    const { userId } = requireUser(request)
    // The parameter is spelled `xmId` here, but `xmid` in the other routes.
    const project = projects.find(({ xmid }) => xmid === readParams(request).xmId)
    if (!project) throw new RequestError('项目不存在或已下架')
    // Has to run before the mark is set; afterwards, even a first registration would look like a
    // repeated one.
    if (supplyRegistrations.has(userId, project))
      throw new RequestError('您已报名该项目，请勿重复报名')
    supplyRegistrations.set(userId, project, true)
    return ok('报名成功，请等待村集体联系您')
  })
}

/** Returns the project to follow, by a bidding's `jpid` or any other project's `xmid`. */
function findFollowTarget(request: FastifyRequest) {
  const { uuid } = readParams(request)
  const project =
    biddings.find(({ jpid }) => jpid === uuid)?.project ??
    projects.find(({ xmid }) => xmid === uuid)
  if (!project) throw new RequestError('项目不存在或已下架')
  return project
}

/**
 * The two flags say "no" differently: `issc` is 2 for a project that isn't followed, `isbm` is 0
 * for one without a registration.
 */
const getOwnMarks = (id: string, person?: Person) => ({
  issc: followedProjects.has(person?.userId, { id }) ? 1 : 2,
  isbm: supplyRegistrations.has(person?.userId, { id }) ? 1 : 0,
})
