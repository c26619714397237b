import type { FieldRule } from 'vant'
import { describe, expect, it } from 'vitest'
import { identityRules } from './identityNumberRules'
import { applicantOf, livesWithin } from './subsidyDraft'
import { phoneRules, plantedAreaRules, plotCountRules, totalAreaRules } from './subsidyRules'

/** Returns the message that the form shows for a text: that of the first rule that fails. */
function errorMessageOf(rules: FieldRule[], text: string) {
  const fails = ({ required, pattern, validator }: FieldRule) =>
    (required && !text) || pattern?.test(text) === false || validator?.(text, {}) === false
  return rules.find(fails)?.message
}

it.each([
  ['', '身份证号码必须填写'],
  ['43010819870914098', '请输入18位的有效身份证号码'],
  ['430108198713140986', '请输入有效的身份证号码'],
  ['430108218709140986', '请输入有效的身份证号码'],
  ['43010819870914098x', undefined],
])('validates the identity number %s', (text, fault) =>
  expect(errorMessageOf(identityRules, text)).toBe(fault),
)

it.each([
  ['13800000003', undefined],
  ['+8613800000003', undefined],
  ['008613800000003', undefined],
  ['138000000031', '最大输入11字符！'],
  ['12800000003', '请输入正确的手机号！'],
])('validates the phone number %s', (text, fault) =>
  expect(errorMessageOf(phoneRules, text)).toBe(fault),
)

it.each([
  ['', '请输入种植面积'],
  ['三亩', '请输入有效数字'],
  ['4', '不能超过地块面积 3.5 亩'],
  ['0', '必须大于0'],
  ['3.5', undefined],
])('validates the planted area %s', (text, fault) =>
  expect(errorMessageOf(plantedAreaRules('3.5'), text)).toBe(fault),
)

it.each([
  [plotCountRules, '0', '必须大于0'],
  [plotCountRules, '1.5', '请输入整数'],
  [plotCountRules, '12', undefined],
  [totalAreaRules, '-5', '必须大于0'],
  [totalAreaRules, '8.5', undefined],
])('validates the plot count or total area, case %#: %s', (rules, text, fault) =>
  expect(errorMessageOf(rules, text)).toBe(fault),
)

it('fills in the applicant from a record with numbers and missing values', () => {
  const applicant = applicantOf({ jyztmc: '望春家庭农场', lxdh: 13800000003, xzqh: null })
  expect(applicant).toEqual({
    jyztmc: '望春家庭农场',
    sfzhm: '',
    lxdh: '13800000003',
    xzqh: '',
  })
})

describe('only residents of its region can apply for a project', () => {
  it.each([
    ['43010800600600', '43010000000000', true],
    ['44010800600600', '43010000000000', false],
    ['', '43010000000000', false],
  ])('home region %s, project region %s', (home, project, lives) =>
    expect(livesWithin(home, project)).toBe(lives),
  )
})
