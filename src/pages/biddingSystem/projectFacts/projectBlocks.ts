import type { Notice } from '@/api/trading/noticeCalls'
import { getBiddingState } from '@/components/market/trading/biddingRules'
import type { ProjectDetail } from '../project/projectLoader'
import { createBiddingSections, createDealSections } from './biddingFacts'
import type { DictionaryEntries, Section } from './factSections'
import { createPlaceSections } from './placeFacts'
import { createProjectSections, hasNoTables } from './projectFacts'

/** Section of a project's page, with its own tab. */
interface ProjectBlock {
  name: string
  /** Height while it is collapsed. */
  height: string
  sections: Section[]
  /** Shows a map above the tables. */
  hasMap?: boolean
  /** Shows the table of participants above the other tables. */
  hasRegistrants?: boolean
  notice?: Notice
  /** Shows that the notice failed to load: it contains conditions that the user must know. */
  hasNoticeFailed?: boolean
}

/** States in which the terms and the participants are shown. */
const statesWithTerms = ['registrationClosed', 'running', 'ended', 'awarded', 'failed']

/** Minimum length of a notice: a shorter one adds nothing to its title. */
const minNoticeLength = 21

/** Returns the sections of a project's page, in display order. */
export function blocksOf(
  { project, notice, bidding }: ProjectDetail,
  dictionaries: DictionaryEntries,
): ProjectBlock[] {
  const kind = Number(project.jtcqlx)
  const blocks: ProjectBlock[] = [
    { name: '项目信息', height: '500rpx', sections: createProjectSections(project, dictionaries) },
    {
      name: kind === 1 ? '土地信息' : '位置信息',
      height: kind === 1 ? '500rpx' : '600rpx',
      sections: createPlaceSections(project, dictionaries),
      hasMap: true,
    },
  ]
  if (bidding && statesWithTerms.includes(getBiddingState(bidding.terms.jpzt) ?? ''))
    blocks.push({
      name: '竞价数据',
      height: '160rpx',
      sections: createBiddingSections(bidding.terms),
      hasRegistrants: bidding.registrants.length > 0,
    })
  if (bidding)
    blocks.push({
      name: '成交信息',
      height: '160rpx',
      sections: createDealSections(bidding.deal, project, bidding.terms),
    })
  const visibleBlocks = blocks.filter(({ sections }) => sections.length)
  const hasNoticeFailed = notice === undefined
  if (!hasNoticeFailed && (notice?.nr?.length ?? 0) < minNoticeLength) return visibleBlocks
  const noticeBlock: ProjectBlock = {
    name: '交易公告',
    height: '160rpx',
    sections: [],
    notice: notice ?? undefined,
    hasNoticeFailed,
  }
  // Without tables about the project, only the notice describes it, so the notice comes first.
  return hasNoTables(project) ? [noticeBlock, ...visibleBlocks] : [...visibleBlocks, noticeBlock]
}
