import { confirm, toast } from '@/app/messages'
import { createRefusal } from '@/app/outcome'
import { type CheckerPosition, getRecentPosition, isKnown, type Point } from './useLivePlace'

/** Shows a toast if the position is unknown when a form opens, because the record may then be saved without one. */
export function warnUnknownPosition(place?: CheckerPosition) {
  if (!isKnown(getRecentPosition(place))) toast('经纬度坐标缺失')
}

/**
 * If the position is unknown, asks the user whether to save the record without it. Returns a refusal if the user
 * prefers to wait until the phone has found its position. `keepsPosition`: the record keeps that of an earlier check.
 */
export async function confirmUnknownPosition(position: Point, { keepsPosition = false } = {}) {
  if (isKnown(position)) return undefined
  const title = '手机还没有定位'
  const isConfirmed = await confirm({
    title,
    content: keepsPosition
      ? '现在保存，记录里还是上次核查的位置。到开阔的地方等一会儿，再保存就是现在的位置。'
      : '现在保存，记录里就没有位置。到开阔的地方等一会儿，再保存就有了。',
    confirmText: '仍然保存',
    cancelText: '先不保存',
  })
  return isConfirmed ? undefined : createRefusal(title, { isShown: true })
}
