import type { ApiReply } from '@/api/client/request'
import {
  type CardOcrResult,
  type LicenceOcrResult,
  type OcrFields,
  readIdentityCard,
  readLicence,
} from '@/api/people/certificationCalls'
import type { PaperPhoto } from './papersToPhotograph'

type Reading = CardOcrResult & LicenceOcrResult
export type ReadingReply = Pick<ApiReply<Reading | null>, 'code' | 'data'>

/** Returns why a photo is not accepted for a document; undefined if it is. */
export function paperError(paper: PaperPhoto['id'], { code, data }: ReadingReply) {
  const isLicence = paper === 1
  const showsPortrait = !!Number(data?.idcard_number_type ?? 0)
  if (code !== 200) return isLicence ? '您上传的图片识别失败，请重新上传' : '上传失败'
  if (isLicence && Number(data?.direction ?? NaN) !== 0)
    return '您上传的图片不是正确的营业执照，请重新上传'
  if (paper === 2 && !showsPortrait) return '请您上传身份证人像面'
  if (paper === 3 && Number(data?.code) === 206) return '身份证已过期'
  if (paper === 3 && showsPortrait) return '请您上传身份证国徽面'
  if (!Object.keys(data?.words_result ?? {}).length) return '未能识别，请重新上传'
  return undefined
}

const calls: Record<PaperPhoto['id'], (zjsbImg: string) => Promise<ReadingReply>> = {
  1: (zjsbImg) => readLicence({ zjsbImg }),
  2: (zjsbImg) => readIdentityCard({ zjsbImg, idCardSide: 'front' }),
  3: (zjsbImg) => readIdentityCard({ zjsbImg, idCardSide: 'back' }),
}

/** Lets the server read the text on a stored photo. Throws if there is no response. */
export async function readPaper(
  paper: PaperPhoto['id'],
  stored: string,
): Promise<{ refusal?: string; words: OcrFields }> {
  const reply = await calls[paper](stored)
  return { refusal: paperError(paper, reply), words: reply.data?.words_result ?? {} }
}
