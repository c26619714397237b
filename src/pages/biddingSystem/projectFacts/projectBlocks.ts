import type { Notice } from '@/api/trading/noticeCalls'
import { biddingState } from '@/components/market/trading/biddingRules'
import type { ProjectDetail } from '../project/projectLoader'
import { biddingSections, dealSections } from './biddingFacts'
import type { Section } from './factSections'
import { placeSections } from './placeFacts'
import { hasNoTables, projectSections } from './projectFacts'

/** A part of a project's page: a tab leads to it. */
interface ProjectBlock {
  name: string
  /** What shows of it before it is unfolded. */
  height: string
  sections: Section[]
  /** The map of the place comes first. */
  hasMap?: boolean
  /** The list of those who take part comes first. */
  hasRegistrants?: boolean
  notice?: Notice
}

/** The terms and bidders are told once it has come to bidding. */
const toldIn = ['registrationClosed', 'running', 'ended', 'awarded', 'failed']

/** A shorter text says no more than its title. */
const shortestNotice = 21

/** What there is to tell about a project, in the order of reading. */
export function blocksOf({ project, words, notice, bidding }: ProjectDetail): ProjectBlock[] {
  const kind = Number(project.jtcqlx)
  const blocks: ProjectBlock[] = [
    { name: '项目信息', height: '500rpx', sections: projectSections(project, words) },
    {
      name: kind === 1 ? '土地信息' : '位置信息',
      height: kind === 1 ? '500rpx' : '600rpx',
      sections: placeSections(project, words),
      hasMap: true,
    },
  ]
  if (bidding && toldIn.includes(biddingState(bidding.terms.jpzt) ?? ''))
    blocks.push({
      name: '竞价数据',
      height: '160rpx',
      sections: biddingSections(bidding.terms),
      hasRegistrants: bidding.registrants.length > 0,
    })
  if (bidding)
    blocks.push({
      name: '成交信息',
      height: '160rpx',
      sections: dealSections(bidding.deal, project, bidding.terms),
    })
  const shown = blocks.filter(({ sections }) => sections.length)
  if ((notice?.nr?.length ?? 0) < shortestNotice) return shown
  const told: ProjectBlock = { name: '交易公告', height: '160rpx', sections: [], notice }
  // Without tables of its own, the notice is all that describes the project.
  return hasNoTables(project) ? [told, ...shown] : [...shown, told]
}
