import { getOwnUserId } from '@/api/client/callsWithLogin'
import {
  type Bid,
  type Bidding,
  getAllBids,
  getBidding,
  getRegistrants,
  type Registrant,
} from '@/api/trading/biddingCalls'
import type { Notice } from '@/api/trading/noticeCalls'
import {
  type Deal,
  getProjectDeals,
  getProjectNotice,
  getProjectPlots,
  getTradingProject,
  type TradingProject,
} from '@/api/trading/tradingProjectCalls'
import type { MapRegion } from '@/components/place/map/mapRecords'
import { getDataOrPrevious } from '../projectFacts/dataOrPrevious'
import type { DictionaryName } from '../projectFacts/factSections'
import { createProjectSections } from '../projectFacts/projectFacts'
import { outlinesOf } from './projectPlace'

/** Ids of the project that a page shows, from the page's query. */
export interface ProjectKey {
  id: string
  /** Number of the project. */
  xmid: string
  /** Id of the bidding; unused for a fixed-price project. */
  jpid: string
  isBidding: boolean
}

/** A project with all data that its page shows. */
export interface ProjectDetail {
  project: TradingProject
  outlines: MapRegion[]
  /** Null if there is none; undefined if it failed to load. */
  notice?: Notice | null
  bidding?: BiddingDetail
}

export interface BiddingDetail {
  terms: Partial<Bidding>
  deal?: Deal
  registrants: Registrant[]
  /** Sorted by rank: the best bid comes first. */
  bids: Bid[]
}

/**
 * Returns a function that loads a project. Optional parts that fail to reload keep their previous data, unless another
 * user has logged in. Once the project's record has loaded, `requestDictionaries` gets the names that its tables need.
 */
export function createProjectLoader(
  key: ProjectKey,
  requestDictionaries: (names: DictionaryName[]) => void,
) {
  let previousDetail: ProjectDetail | undefined
  let previousUserId = getOwnUserId()
  return async () => {
    if (previousUserId !== getOwnUserId()) previousDetail = undefined
    previousUserId = getOwnUserId()
    const [project, plots, notice, bidding] = await Promise.all([
      loadProject(key.id, requestDictionaries),
      getDataOrPrevious(getProjectPlots(key.xmid || key.id), null),
      getDataOrPrevious(loadNotice(key), previousDetail?.notice),
      key.isBidding ? loadBidding(key, previousDetail?.bidding) : undefined,
    ])
    if (!project.data) return { ...project, data: null }
    // Without its terms, a bidding has no price, and the user can't take part in it.
    if (bidding && !bidding.data) return { ...bidding, data: null }
    const outlines = outlinesOf(project.data, plots ?? [])
    previousDetail = {
      project: project.data,
      outlines: outlines.length ? outlines : (previousDetail?.outlines ?? []),
      notice,
      bidding: bidding?.data ?? undefined,
    }
    return { ...project, data: previousDetail }
  }
}

async function loadProject(id: string, requestDictionaries: (names: DictionaryName[]) => void) {
  const reply = await getTradingProject(id)
  const sections = reply.data ? createProjectSections(reply.data, {}) : []
  requestDictionaries(sections.flatMap(({ missingDictionaries = [] }) => missingDictionaries))
  return reply
}

const loadNotice = ({ id, jpid, isBidding }: ProjectKey) =>
  getProjectNotice({
    jpid: isBidding ? jpid : id,
    lx: isBidding ? 1 : 2,
    gglx: 1,
    fbzt: 1,
    isFbzt: true,
  })

async function loadBidding({ jpid, xmid }: ProjectKey, previousBidding?: BiddingDetail) {
  const [reply, deals, registrants, bids] = await Promise.all([
    getBidding(jpid),
    getDataOrPrevious(getProjectDeals(xmid), previousBidding?.deal ? [previousBidding.deal] : null),
    getDataOrPrevious(getRegistrants({ jpid, pageNum: 1, pageSize: 60 }), null),
    getDataOrPrevious(getAllBids({ jpid }), null),
  ])
  const terms = (reply.code === 200 && reply.data) || previousBidding?.terms
  const detail = terms && {
    terms,
    deal: deals?.[0],
    registrants: registrants?.rows ?? previousBidding?.registrants ?? [],
    bids: bids?.rows ?? previousBidding?.bids ?? [],
  }
  return { ...reply, data: detail ?? null }
}
