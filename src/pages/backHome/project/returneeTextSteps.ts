import { isShortName } from '@/components/form/typedText'
import { isMobile, nameLengthError } from './returneePersonRules'

/** A text of the project that has a page of its own. */
interface TextStep {
  title: string
  prompt: string
  type?: 'number' | 'tel'
  maxlength?: number
  unit?: string
  /** A text of several lines. */
  long?: boolean
  /** Returns what is wrong with the text; false if it can be saved. */
  faultOf?: (text: string) => string | false
}

/** Whether the text is empty or a number from 0 up, with or without decimals. */
const isAmount = (text: string) => /^(?:\d+(?:\.\d+)?)?$/.test(text)

/** Whether it has one to three digits, or exactly one decimal place. A sign is allowed. */
const isDuration = (text: string) => /^[+-]?(?:\d{1,3}|(?=.{3,14}$)\d+\.\d)$/.test(text)

export const textSteps: Partial<Record<string, TextStep>> = {
  username: {
    title: '本人姓名',
    prompt: '请输入本人姓名',
    maxlength: 4,
    faultOf: (name) => (!name ? '请输入姓名' : !isShortName(name) && nameLengthError),
  },
  phone: {
    title: '手机号码',
    prompt: '请输入手机号码',
    type: 'tel',
    faultOf: (phone) => (!phone ? '请输入手机号' : !isMobile(phone) && '请输入正确的手机号'),
  },
  amount: {
    title: '投入金额',
    prompt: '请输入投入金额',
    type: 'number',
    maxlength: 7,
    unit: '万元',
    faultOf: (amount) => !isAmount(amount) && '请输入正确的投入金额',
  },
  operationDuration: {
    title: '运营时间',
    prompt: '请输入运营时间',
    type: 'number',
    unit: '年',
    faultOf: (years) => !isDuration(years) && '请输入正确的运营时长',
  },
  projectIntroduce: { title: '项目介绍', prompt: '请输入项目介绍', long: true },
  resources: { title: '需要资源', prompt: '请输入需要资源', long: true },
}
