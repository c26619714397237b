import { confirm, toast } from '@/app/messages'
import { createRefusal } from '@/app/outcome'
import { type CheckerPosition, getRecentPosition, isKnown, type Point } from './useLivePlace'

/** Shows a toast if a form opens while the position is unknown: its records would have none. */
export function warnUnknownPosition(place?: CheckerPosition) {
  if (!isKnown(getRecentPosition(place))) toast('经纬度坐标缺失')
}

/**
 * Asks for confirmation before saving a record without a position, which phones soon find outdoors. Returns a refusal
 * if the user prefers to wait.
 */
export async function confirmUnknownPosition(stand: Point) {
  if (isKnown(stand)) return undefined
  const title = '手机还没有定位'
  const isConfirmed = await confirm({
    title,
    content: '现在保存，记录里就没有位置。到开阔的地方等一会儿，再保存就有了。',
    confirmText: '仍然保存',
    cancelText: '先不保存',
  })
  return isConfirmed ? undefined : createRefusal(title, { isShown: true })
}
