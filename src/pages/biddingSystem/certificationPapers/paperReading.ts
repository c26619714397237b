import type { ApiReply } from '@/api/client/request'
import {
  type CardOcrResult,
  type LicenceOcrResult,
  type OcrFields,
  readIdentityCard,
  readLicence,
} from '@/api/people/certificationCalls'
import { identityNumberPattern } from '@/utils/identityNumberPattern'
import type { PaperPhoto } from './papersToPhotograph'

type OcrResult = CardOcrResult & LicenceOcrResult
export type OcrReply = Pick<ApiReply<OcrResult | null>, 'code' | 'data'>

/** Whether the texts that identify the person or enterprise were read: the user can't enter them in the form. */
function isLegible(paperId: PaperPhoto['id'], ocrFields: OcrFields) {
  const getText = (label: string) => ocrFields[label]?.words ?? ''
  if (paperId === 1) return !!getText('单位名称')
  if (paperId === 2) return !!getText('姓名') && identityNumberPattern.test(getText('公民身份号码'))
  return Object.keys(ocrFields).length > 0
}

/** Returns why a photo is not accepted for a document; undefined if it is. */
export function getPaperError(paperId: PaperPhoto['id'], { code, data }: OcrReply) {
  const isLicence = paperId === 1
  const showsPortrait = !!Number(data?.idcard_number_type ?? 0)
  if (code !== 200) return isLicence ? '您上传的图片识别失败，请重新上传' : '上传失败'
  if (isLicence && Number(data?.direction ?? NaN) !== 0)
    return '您上传的图片不是正确的营业执照，请重新上传'
  if (paperId === 2 && !showsPortrait) return '请您上传身份证人像面'
  if (paperId === 3 && Number(data?.code) === 206) return '身份证已过期'
  if (paperId === 3 && showsPortrait) return '请您上传身份证国徽面'
  return isLegible(paperId, data?.words_result ?? {}) ? undefined : '未能识别，请重新上传'
}

const ocrCalls: Record<PaperPhoto['id'], (zjsbImg: string) => Promise<OcrReply>> = {
  1: (zjsbImg) => readLicence({ zjsbImg }),
  2: (zjsbImg) => readIdentityCard({ zjsbImg, idCardSide: 'front' }),
  3: (zjsbImg) => readIdentityCard({ zjsbImg, idCardSide: 'back' }),
}

/** Requests OCR of a stored photo from the server. Throws if there is no response. */
export async function readPaper(
  paperId: PaperPhoto['id'],
  storedName: string,
): Promise<{ errorText?: string; isUnsuitable: boolean; ocrFields: OcrFields }> {
  const reply = await ocrCalls[paperId](storedName)
  const errorText = getPaperError(paperId, reply)
  // With any other code, the photo wasn't read, so it may be fine.
  const isUnsuitable = !!errorText && reply.code === 200
  return { errorText, isUnsuitable, ocrFields: reply.data?.words_result ?? {} }
}
