import type { Bidding } from '@/api/trading/biddingCalls'
import type { Uploads } from '@/components/form/upload/useUploads'
import { isFlagSet } from '@/utils/isFlagSet'

const maxFiles = 10

/** Returns why the documents can't be submitted; undefined if they can. */
export function supplementProblem(
  { ifRequiredFj }: Pick<Partial<Bidding>, 'ifRequiredFj'>,
  { tiles, errorText }: Pick<Uploads, 'tiles' | 'errorText'>,
) {
  if (tiles.length > maxFiles) return `文件数量不能超过${maxFiles}个！`
  if (isFlagSet(ifRequiredFj) && !tiles.length) return '请上传补充资料后再提交！'
  return errorText
}
