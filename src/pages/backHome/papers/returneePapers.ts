import { FileRefusedError, storeDocument } from '@/api/client/upload'
import { type OcrFields, readIdentityCard, readLicence } from '@/api/people/certificationCalls'
import { scaleDownPhoto } from '@/components/form/upload/scaleDownPhoto'
import type { PickedFile } from '@/components/form/upload/useUploads'
import { identityNumberPattern } from '@/utils/identityNumberPattern'

/** Settings of the form for an official document, whose number the server reads from a photo. */
export interface Paper {
  title: string
  /** Field of the project that stores the document's number. */
  field: string
  /** Label printed beside the number on the document. */
  printedLabel: string
  /** Label of the input field for the number. */
  label: string
  /** Placeholder of the input field. */
  prompt: string
  loadingText: string
  unreadableText: string
  recognizeText: (photo: {
    zjsbImg: string
  }) => Promise<{ data?: { words_result?: OcrFields } | null }>
  /** Returns an error text; false if the number is valid. */
  findError: (number: string) => string | false
  /** Photos of the document. The first one shows the number. */
  photos: { field: string; label: string; example: string }[]
}

export const identityCard: Paper = {
  title: '身份证上传',
  field: 'identification',
  printedLabel: '公民身份号码',
  label: '身份证号',
  prompt: '请输入身份证号码',
  loadingText: '身份证识别中...',
  unreadableText: '身份证识别失败，请手动输入或重新上传',
  recognizeText: readIdentityCard,
  findError: (number) => !!number && !identityNumberPattern.test(number) && '请输入合法的身份证号',
  photos: [
    { field: 'front', label: '身份证人像面', example: 'papers/portrait.svg' },
    { field: 'opposite', label: '身份证国徽面', example: 'papers/emblem.svg' },
  ],
}

export const businessLicence: Paper = {
  title: '营业执照上传',
  field: 'shxydm',
  printedLabel: '社会信用代码',
  label: '社会信用代码',
  prompt: '请输入社会信用代码',
  loadingText: '营业执照识别中...',
  unreadableText: '识别失败，请手动输入或重新上传',
  recognizeText: readLicence,
  findError: (code) => !code && '请输入社会信用代码',
  photos: [{ field: 'businessLicense', label: '营业执照', example: 'papers/licence.svg' }],
}

/** Returns the number on a photo of the document; empty if it is unreadable. Throws after a network error. */
export async function readNumber({ recognizeText, printedLabel }: Paper, photo: PickedFile) {
  try {
    const { address } = await storeDocument((await scaleDownPhoto(photo)).file)
    const { data } = await recognizeText({ zjsbImg: address })
    return data?.words_result?.[printedLabel]?.words ?? ''
  } catch (cause) {
    if (cause instanceof FileRefusedError) return ''
    throw cause
  }
}
