import type { Choice } from '@/components/form/choice'

/** Creates choices with consecutive numbers as their codes. */
const createChoices = (labels: string[], firstCode = 0): Choice[] =>
  labels.map((text, index) => ({ text, value: String(index + firstCode) }))

export const materialKinds = createChoices(['农药', '化肥', '种子', '其他'], 1)
export const grantTypes = createChoices([
  '财政拨款',
  '财政贴息',
  '税收返还',
  '无偿划拨非货币性资产',
  '其他',
])
export const sexes = createChoices(['男', '女'])
export const careers = createChoices([
  '国家机关',
  '党群组织',
  '企业',
  '事业单位负责人',
  '专业技术人员',
  '办事人员和有关人员',
  '商业',
  '服务业人员',
  '农、林、牧、渔、水利业生产人员',
  '生产',
  '运输设备操作人员及有关人员',
  '军人',
  '特殊职业和其他就业人员',
])
export const employmentStates = createChoices(['已就业', '未就业', '退休'])
export const educationLevels = createChoices([
  '无',
  '小学',
  '初中',
  '高中',
  '大专',
  '本科',
  '硕士研究生',
  '博士研究生',
])
export const maritalStates = createChoices(['已婚', '未婚'])
export const labourSides = createChoices(['找工人', '找工作'])
export const materialSides = createChoices(['物资提供', '物资需求'])

/** Returns the label of a code, which the server sends as a string or a number; empty for an unknown code. */
export const labelOf = (choices: Choice[], code: string | number | null | undefined) =>
  choices.find(({ value }) => value === String(code))?.text ?? ''

export const yesNoChoices: Choice[] = [
  { text: '是', value: '1' },
  { text: '否', value: '0' },
]
/** Returns an empty string if nothing is selected. */
export const getYesNoLabel = (code: string | number | null | undefined) =>
  labelOf(yesNoChoices, code)

/** Units of quantity. Records store this text, not a code. */
export const units = ['箱', '盒', '包', '袋', '瓶', '斤', '升', '其他']

/** Option that the user's custom text replaces. */
export const otherChoice = '其他'
export const resolveCustomText = (selectedText: string, customText: string | undefined) =>
  selectedText === otherChoice && customText ? customText : selectedText

/** Text that a record stores instead of an amount if the price is negotiable. */
export const negotiablePrice = '面议'
