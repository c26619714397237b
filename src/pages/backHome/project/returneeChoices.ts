/*
 * Provides the choices for fields of the returnee's project. Plain lists of texts go through
 * `createTextChoices`, while `natures` pairs each text with a code.
 */
import { type Choice, createTextChoices } from '@/components/form/choice'

export const sexes = createTextChoices(['男', '女'])

export const occupations = createTextChoices([
  '国家机关、党群组织、企业、事业单位负责人',
  '专业技术人员',
  '办事人员和有关人员',
  '商业、服务业人员',
  '农、林、牧、渔、水利业生产人员',
  '生产、运输设备操作人员及有关人员',
  '军人',
  '不便分类的其他从业人员',
])

export const educations = createTextChoices([
  '无',
  '小学',
  '初中',
  '高中（中专）',
  '专科',
  '本科',
  '研究生',
  '博士',
  '博士后',
])

export const specialIdentities = createTextChoices([
  '残疾人',
  '退休国家工作人员',
  '退伍军人',
  '退休警察',
  '退休医生',
  '退休教师',
  '国家工作人员',
  '军人',
  '警察',
  '医生',
  '教师',
])

/**
 * `projectOf` leaves out the business licence for the value "0", so these codes can't be changed
 * here alone.
 */
export const natures: Choice[] = [
  { text: '初次创业', value: '0' },
  { text: '扩大规模', value: '1' },
]
