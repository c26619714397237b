import dayjs from 'dayjs'
import type { PostRow } from '@/api/market/labourMarketCalls'
import { formatDateOrTime, formatDateTime, type RecordTime } from '@/utils/recordTimes'

const unitsByPayCycle: Record<string, string | undefined> = {
  按日支付: '天',
  按周支付: '周',
  按月支付: '月',
  按年支付: '年',
}

export const payCycles = Object.keys(unitsByPayCycle)

/**
 * Returns the pay for an `AmountText`: an amount in yuan, rounded to the cent, with the unit of the pay cycle, or text
 * such as "面议" or "150-200" unchanged.
 */
export function payOf({ jg, jszq }: Pick<PostRow, 'jg' | 'jszq'>) {
  if (!jg || Number.isNaN(Number(jg))) return { value: jg }
  return { value: Math.round(Number(jg) * 100) / 100, unit: `元/${unitsByPayCycle[jszq] ?? ''}` }
}

/** Returns the number of workers that a post needs, as text. */
export const formatWantedWorkers = ({ xqrs }: Pick<PostRow, 'xqrs'>) => (xqrs ? `需${xqrs}人` : '')

export const formatTeam = ({ xqrs }: Pick<PostRow, 'xqrs'>) => (xqrs ? `团队${xqrs}人` : '')

/** Returns "个人" for one person, or the size of a team, such as "团队3人"; empty if the number is unknown. */
export const formatWorkers = (post: Pick<PostRow, 'xqrs'>) =>
  Number(post.xqrs) === 1 ? '个人' : formatTeam(post)

/** Removes line breaks, tabs and escape sequences such as "\n" from a description, which cards show in one line. */
export const removeLineBreaks = (text: string | number | null | undefined) =>
  String(text ?? '')
    .replace(/\\./gs, '')
    .replace(/[\r\n\t\f\v]/g, '')

export const unknownDistance = '距离未知'

/**
 * Formats a distance in kilometres. In lists of the user's own posts and favourites, the server sends 0 if it is unknown,
 * but "0.0" for a short one.
 */
export function formatPostDistance(
  distance: PostRow['distance'],
  { isStraightLine = false, isOwnList = false } = {},
) {
  if (distance === undefined || distance === null || distance === '') return unknownDistance
  if (isOwnList && String(distance) === '0') return unknownDistance
  return `${isStraightLine ? '直线' : ''}${distance}km`
}

export function formatPublishTime(time: RecordTime) {
  const day = dayjs(formatDateTime(time))
  return day.isValid() ? `${day.format('M月D日')}${formatDateOrTime(time).slice(10, 16)}发布` : ''
}
