import type { Notice, NoticeRow } from '@/api/trading/noticeCalls'
import type { StateTable } from '@/components/cards/stateLook'

/** Subjects of notices, keyed by `lx`. */
export const noticeSubjects: StateTable = {
  1: { text: '项目挂牌', tone: 'good' },
  2: { text: '项目招商', tone: 'active' },
  3: { text: '备案登记', tone: 'over' },
  4: { text: '招采公告', tone: 'waiting' },
}

/** Returns the page title for a type of notice (`gglx`). */
export const getNoticePageTitle = (gglx: Notice['gglx'] | undefined) =>
  ({ 1: '交易公告', 2: '成交公告' })[Number(gglx)] ?? '通知公告'

const defaultCovers = { 交易公告: 'jjggBack', 成交公告: 'cjggBack' }
export const coverOf = (kind: keyof typeof defaultCovers) =>
  `project-plenta/biddingSystem/${defaultCovers[kind]}.jpg`

/** Returns what a tap on a notice opens: the notice or its project. `problem`: why neither can be opened. */
export function getNoticeTarget({ id, lx, tdjyqId, jpid, xmid }: NoticeRow) {
  if (['1', '4'].includes(String(lx)))
    return id ? { noticeId: id } : { problem: '此公告不可查看！' }
  if (!tdjyqId || !xmid) return { problem: '此项目不可查看！' }
  return { project: { id: tdjyqId, jpid, xmid } }
}

/** Returns the project that a notice links to; undefined if the project has no bidding. */
export function getLinkedProject(notice: Notice) {
  const { lzjyfs, jpid, xmid, xmmc, lx } = notice
  if (String(lzjyfs) !== '1' || !jpid) return undefined
  const id = notice.tdjyqId || notice.id
  return {
    name: xmmc,
    key: xmid && lx ? { id, jpid, xmid } : undefined,
    isBidding: Number(lx) === 1,
  }
}
