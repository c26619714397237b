import type { ReturnHomeProject } from '@/api/village/returnHomeCalls'
import { isShortName } from '@/components/form/typedText'
import { isMobileNumber, nameLengthError } from './returneePersonRules'

/** Draft of the project. Fields that the user has not filled in are empty or missing. */
type ReturneeDraft = Partial<Record<string, string>>

/** Returns the texts that the form shows instead of some values, such as "已上传"; empty for incomplete fields. */
export function getStateTexts(draft: ReturneeDraft) {
  const textIfFilled = (text: string, ...fields: (keyof ReturnHomeProject)[]) =>
    fields.every((field) => draft[field]) ? text : ''
  return {
    idCardState: textIfFilled('已上传', 'identification', 'front', 'opposite'),
    businessLicenseState: textIfFilled('已上传', 'shxydm', 'businessLicense'),
    personPhotoState: textIfFilled('已上传', 'personal_photo'),
    projectIntroduceState: textIfFilled('已录入', 'projectIntroduce'),
    resourcesState: textIfFilled('已录入', 'resources'),
    xzqhState: textIfFilled('已选择', 'xzqh'),
  }
}

const requiredFields: [keyof ReturnHomeProject, string][] = [
  ['username', '请输入本人姓名'],
  ['sex', '请选择性别'],
  ['birthday', '请选择出生日期'],
  ['phone', '请输入手机号码'],
  ['project_name', '请选择项目类型'],
  ['amount', '请输入投入金额'],
  ['start_time', '请选择启动时间'],
  ['nature', '请选择创业性质'],
  ['projectIntroduce', '请输入项目介绍'],
  ['xzqh', '请选择项目区域'],
]

/** Returns the error texts of missing or invalid fields, by field name. */
export function getValidationErrors(draft: ReturneeDraft): Partial<Record<string, string>> {
  const { username, phone } = draft
  return {
    ...(username && !isShortName(username) && { username: nameLengthError }),
    ...(phone && !isMobileNumber(phone) && { phone: '手机号不合法' }),
    ...Object.fromEntries(requiredFields.filter(([field]) => !draft[field])),
  }
}

const sentFields = [
  'username',
  'phone',
  'sex',
  'birthday',
  'job',
  'education',
  'speJob',
  'identification',
  'front',
  'opposite',
  'personal_photo',
  'project_name',
  'project_name_label',
  'amount',
  'start_time',
  'operationDuration',
  'natureLabel',
  'nature',
  'projectIntroduce',
  'resources',
  'xzqh',
  'address',
  'jd',
  'wd',
  'agriculturalProducts',
  'resourceAsset',
  'humanResources',
]

/** Returns the project to send for a valid draft. A new business (`nature` "0") has no business licence. */
export function projectOf(draft: ReturneeDraft) {
  const { businessLicenseState, ...stateTexts } = getStateTexts(draft)
  const { shxydm = '', businessLicense = '' } = draft
  return {
    ...Object.fromEntries(sentFields.map((field) => [field, draft[field]])),
    ...stateTexts,
    ...(draft.nature !== '0' && { shxydm, businessLicense, businessLicenseState }),
  } as ReturnHomeProject
}
