import { FileRefusedError, storeDocument } from '@/api/client/upload'
import { type OcrFields, readIdentityCard, readLicence } from '@/api/people/certificationCalls'
import { smallerPhoto } from '@/components/form/upload/smallerPhoto'
import type { PickedFile } from '@/components/form/upload/useUploads'
import { identityNumberPattern } from '@/utils/identityNumberPattern'

/** Document whose number is read from its photo. */
export interface Paper {
  title: string
  /** The project's field for the number, and the label printed beside it on the paper. */
  field: string
  printed: string
  label: string
  prompt: string
  reading: string
  unread: string
  read: (photo: { zjsbImg: string }) => Promise<{ data?: { words_result?: OcrFields } | null }>
  /** Returns what is wrong with the number; false if it can be saved. */
  faultOf: (number: string) => string | false
  /** The first one shows the number. */
  photos: { field: string; label: string; example: string }[]
}

export const identityCard: Paper = {
  title: '身份证上传',
  field: 'identification',
  printed: '公民身份号码',
  label: '身份证号',
  prompt: '请输入身份证号码',
  reading: '身份证识别中...',
  unread: '身份证识别失败，请手动输入或重新上传',
  read: readIdentityCard,
  faultOf: (number) => !!number && !identityNumberPattern.test(number) && '请输入合法的身份证号',
  photos: [
    { field: 'front', label: '身份证人像面', example: 'papers/portrait.svg' },
    { field: 'opposite', label: '身份证国徽面', example: 'papers/emblem.svg' },
  ],
}

export const businessLicence: Paper = {
  title: '营业执照上传',
  field: 'shxydm',
  printed: '社会信用代码',
  label: '社会信用代码',
  prompt: '请输入社会信用代码',
  reading: '营业执照识别中...',
  unread: '识别失败，请手动输入或重新上传',
  read: readLicence,
  faultOf: (code) => !code && '请输入社会信用代码',
  photos: [{ field: 'businessLicense', label: '营业执照', example: 'papers/licence.svg' }],
}

/** Returns the number on a photo; empty if it is unreadable. Throws if there is no response. */
export async function readNumber({ read, printed }: Paper, photo: PickedFile) {
  try {
    const { address } = await storeDocument((await smallerPhoto(photo)).file)
    const { data } = await read({ zjsbImg: address })
    return data?.words_result?.[printed]?.words ?? ''
  } catch (cause) {
    if (cause instanceof FileRefusedError) return ''
    throw cause
  }
}
