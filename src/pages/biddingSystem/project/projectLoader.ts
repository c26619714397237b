import { getDictionaries } from '@/api/platform/dictionary'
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
import { wordNames, type Words } from '../projectFacts/factSections'
import { orBefore } from '../projectFacts/orBefore'
import { outlinesOf } from './projectPlace'

/** Identifies the project of a page; comes from its query. */
export interface ProjectKey {
  id: string
  /** Number of the project. */
  xmid: string
  /** Id of the bidding; empty for a fixed-price project. */
  jpid: string
  isBidding: boolean
}

/** A project with all that its page shows. */
export interface ProjectDetail {
  project: TradingProject
  words: Words
  outlines: MapRegion[]
  notice?: Notice
  bidding?: BiddingDetail
}

export interface BiddingDetail {
  terms: Partial<Bidding>
  deal?: Deal
  registrants: Registrant[]
  /** The best first. */
  bids: Bid[]
}

/** Returns a function that loads a project. Optional parts that fail to reload keep their previous data. */
export function projectLoader(key: ProjectKey) {
  let before: ProjectDetail | undefined
  return async () => {
    const [words, project, scope, notice, bidding] = await Promise.all([
      before ? { code: 200, msg: '', data: before.words } : getDictionaries(wordNames),
      getTradingProject(key.id),
      orBefore(getProjectPlots(key.xmid || key.id), null),
      orBefore(noticeOf(key), before?.notice ?? null),
      key.isBidding ? loadBidding(key, before?.bidding) : undefined,
    ])
    // Without the dictionaries, all coded fields of a contract would show "-".
    if (words.code !== 200) return { ...words, data: null }
    if (!project.data) return { ...project, data: null }
    // Without its terms a bidding has no price, and nobody could take part.
    if (bidding && !bidding.data) return { ...bidding, data: null }
    const outlines = outlinesOf(project.data, scope ?? [])
    before = {
      project: project.data,
      words: words.data,
      outlines: outlines.length ? outlines : (before?.outlines ?? []),
      notice: notice ?? undefined,
      bidding: bidding?.data ?? undefined,
    }
    return { ...project, data: before }
  }
}

const noticeOf = ({ id, jpid, isBidding }: ProjectKey) =>
  getProjectNotice({
    jpid: isBidding ? jpid : id,
    lx: isBidding ? 1 : 2,
    gglx: 1,
    fbzt: 1,
    isFbzt: true,
  })

async function loadBidding({ jpid, xmid }: ProjectKey, before?: BiddingDetail) {
  const [reply, deals, registrants, bids] = await Promise.all([
    getBidding(jpid),
    orBefore(getProjectDeals(xmid), before?.deal ? [before.deal] : null),
    orBefore(getRegistrants({ jpid, pageNum: 1, pageSize: 60 }), null),
    orBefore(getAllBids({ jpid }), null),
  ])
  const terms = (reply.code === 200 && reply.data) || before?.terms
  const detail = terms && {
    terms,
    deal: deals?.[0],
    registrants: registrants?.rows ?? before?.registrants ?? [],
    bids: bids?.rows ?? before?.bids ?? [],
  }
  return { ...reply, data: detail ?? null }
}
