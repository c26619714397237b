import { type ApiReply, getReplyCode } from './request'
import { parseBody } from './transport'
import { FileRefusedError } from './upload'

/**
 * Returns an error if a downloaded text is the server's refusal instead of the file: the server sends refusals as JSON
 * with HTTP status 200.
 */
export function findRefusal(text: string) {
  const body = parseBody(text) as Partial<ApiReply> | null
  return getReplyCode(body ?? {}) ? new FileRefusedError(body?.msg || '下载失败') : undefined
}
