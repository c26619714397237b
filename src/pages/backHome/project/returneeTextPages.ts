import { isShortName } from '@/components/form/typedText'
import { isMobileNumber, nameLengthError } from './returneePersonRules'

/** Texts and rules of the page that edits one text field of the project. */
interface TextPage {
  title: string
  prompt: string
  type?: 'number' | 'tel'
  maxlength?: number
  unit?: string
  /** Shows a text area instead of a single line. */
  isMultiline?: boolean
  /** Returns an error text; false if the text is valid. */
  findError?: (text: string) => string | false
}

/** Whether the text is empty or a number without a sign, such as "8" or "8.25". */
const isValidAmount = (text: string) => /^(?:\d+(?:\.\d+)?)?$/.test(text)

/**
 * Whether the text is empty, a whole number of up to three digits, or a number with exactly one decimal place. A sign is
 * allowed.
 */
const isValidDuration = (text: string) =>
  !text || /^[+-]?(?:\d{1,3}|(?=.{3,14}$)\d+\.\d)$/.test(text)

export const textPages: Partial<Record<string, TextPage>> = {
  username: {
    title: '本人姓名',
    prompt: '请输入本人姓名',
    maxlength: 4,
    findError: (name) => (!name ? '请输入姓名' : !isShortName(name) && nameLengthError),
  },
  phone: {
    title: '手机号码',
    prompt: '请输入手机号码',
    type: 'tel',
    findError: (phone) =>
      !phone ? '请输入手机号' : !isMobileNumber(phone) && '请输入正确的手机号',
  },
  amount: {
    title: '投入金额',
    prompt: '请输入投入金额',
    type: 'number',
    maxlength: 7,
    unit: '万元',
    findError: (amount) => !isValidAmount(amount) && '请输入正确的投入金额',
  },
  operationDuration: {
    title: '运营时间',
    prompt: '请输入运营时间',
    type: 'number',
    unit: '年',
    findError: (years) => !isValidDuration(years) && '请输入正确的运营时长',
  },
  projectIntroduce: { title: '项目介绍', prompt: '请输入项目介绍', isMultiline: true },
  resources: { title: '需要资源', prompt: '请输入需要资源', isMultiline: true },
}
