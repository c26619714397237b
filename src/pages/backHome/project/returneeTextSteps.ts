import { isShortName } from '@/components/form/typedText'
import { isMobile, nameLengthError } from './returneePersonRules'

/** Text field of the project with its own page. */
interface TextStep {
  title: string
  prompt: string
  type?: 'number' | 'tel'
  maxlength?: number
  unit?: string
  /** Allows several lines. */
  isMultiline?: boolean
  /** Returns what is wrong with the text; false if it can be saved. */
  findError?: (text: string) => string | false
}

/** Whether the text is empty or a number from 0 up, with or without decimals. */
const isAmount = (text: string) => /^(?:\d+(?:\.\d+)?)?$/.test(text)

/** Whether a number has one to three digits or exactly one decimal. A sign is allowed. */
const isDuration = (text: string) => /^[+-]?(?:\d{1,3}|(?=.{3,14}$)\d+\.\d)$/.test(text)

export const textSteps: Partial<Record<string, TextStep>> = {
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
    findError: (phone) => (!phone ? '请输入手机号' : !isMobile(phone) && '请输入正确的手机号'),
  },
  amount: {
    title: '投入金额',
    prompt: '请输入投入金额',
    type: 'number',
    maxlength: 7,
    unit: '万元',
    findError: (amount) => !isAmount(amount) && '请输入正确的投入金额',
  },
  operationDuration: {
    title: '运营时间',
    prompt: '请输入运营时间',
    type: 'number',
    unit: '年',
    findError: (years) => !isDuration(years) && '请输入正确的运营时长',
  },
  projectIntroduce: { title: '项目介绍', prompt: '请输入项目介绍', isMultiline: true },
  resources: { title: '需要资源', prompt: '请输入需要资源', isMultiline: true },
}
