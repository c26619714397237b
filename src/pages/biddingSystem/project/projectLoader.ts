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
import { dataOrPrevious } from '../projectFacts/dataOrPrevious'
import { type DictionaryEntries, dictionaryNames } from '../projectFacts/factSections'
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
  words: DictionaryEntries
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
  let previousDetail: ProjectDetail | undefined
  return async () => {
    const [words, project, plots, notice, bidding] = await Promise.all([
      previousDetail
        ? { code: 200, msg: '', data: previousDetail.words }
        : getDictionaries(dictionaryNames),
      getTradingProject(key.id),
      dataOrPrevious(getProjectPlots(key.xmid || key.id), null),
      dataOrPrevious(loadNotice(key), previousDetail?.notice ?? null),
      key.isBidding ? loadBidding(key, previousDetail?.bidding) : undefined,
    ])
    // Without the dictionaries, all coded fields of a contract would show "-".
    if (words.code !== 200) return { ...words, data: null }
    if (!project.data) return { ...project, data: null }
    // Without its terms a bidding has no price, and nobody could take part.
    if (bidding && !bidding.data) return { ...bidding, data: null }
    const outlines = outlinesOf(project.data, plots ?? [])
    previousDetail = {
      project: project.data,
      words: words.data,
      outlines: outlines.length ? outlines : (previousDetail?.outlines ?? []),
      notice: notice ?? undefined,
      bidding: bidding?.data ?? undefined,
    }
    return { ...project, data: previousDetail }
  }
}

const loadNotice = ({ id, jpid, isBidding }: ProjectKey) =>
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
    dataOrPrevious(getProjectDeals(xmid), before?.deal ? [before.deal] : null),
    dataOrPrevious(getRegistrants({ jpid, pageNum: 1, pageSize: 60 }), null),
    dataOrPrevious(getAllBids({ jpid }), null),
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
