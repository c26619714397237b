import type { Bidding } from '@/api/trading/biddingCalls'
import type { Uploads } from '@/components/form/upload/useUploads'
import { isSet } from '@/utils/isSet'

const most = 10

/** Returns why the documents can't be submitted; undefined if they can. */
export function supplementProblem(
  { ifRequiredFj }: Pick<Partial<Bidding>, 'ifRequiredFj'>,
  { tiles, problem }: Pick<Uploads, 'tiles' | 'problem'>,
) {
  if (tiles.length > most) return `文件数量不能超过${most}个！`
  if (isSet(ifRequiredFj) && !tiles.length) return '请上传补充资料后再提交！'
  return problem
}
