import type { FieldRule } from 'vant'
import { describe, expect, it } from 'vitest'
import { identityNumberRules } from './identityNumberRules'
import { applicantOf, isHomeInRegion } from './subsidyDraft'
import { phoneRules, plantedAreaRules, plotCountRules, totalAreaRules } from './subsidyRules'

/** Returns the message that the form shows for a text: that of the first rule that the text breaks. */
function errorMessageOf(rules: FieldRule[], text: string) {
  const isBroken = ({ required, pattern, validator }: FieldRule) =>
    (required && !text) || pattern?.test(text) === false || validator?.(text, {}) === false
  return rules.find(isBroken)?.message
}

it.each([
  ['', '身份证号码必须填写'],
  ['43010819870914098', '请输入18位的有效身份证号码'],
  ['430108198713140986', '请输入有效的身份证号码'],
  ['430108218709140986', '请输入有效的身份证号码'],
  ['43010819870914098x', undefined],
])('shows the right error, if any, for the identity number "%s"', (text, message) =>
  expect(errorMessageOf(identityNumberRules, text)).toBe(message),
)

it.each([
  ['13800000003', undefined],
  ['+8613800000003', undefined],
  ['008613800000003', undefined],
  ['138000000031', '最大输入11字符！'],
  ['12800000003', '请输入正确的手机号！'],
])('shows the right error, if any, for the phone number "%s"', (text, message) =>
  expect(errorMessageOf(phoneRules, text)).toBe(message),
)

it.each([
  ['', '请输入种植面积'],
  ['三亩', '请输入有效数字'],
  ['4', '不能超过地块面积 3.5 亩'],
  ['0', '必须大于0'],
  ['3.5', undefined],
])('shows the right error, if any, for the planted area "%s"', (text, message) =>
  expect(errorMessageOf(plantedAreaRules('3.5'), text)).toBe(message),
)

it.each([
  ['plot count', '0', plotCountRules, '必须大于0'],
  ['plot count', '1.5', plotCountRules, '请输入整数'],
  ['plot count', '12', plotCountRules, undefined],
  ['total area', '-5', totalAreaRules, '必须大于0'],
  ['total area', '8.5', totalAreaRules, undefined],
])('shows the right error, if any, for the %s "%s"', (_, text, rules, message) =>
  expect(errorMessageOf(rules, text)).toBe(message),
)

it('fills in the applicant from an entity, with numbers and missing values as strings', () => {
  const applicant = applicantOf({ jyztmc: '望春家庭农场', lxdh: 13800000003, xzqh: null })
  expect(applicant).toEqual({
    jyztmc: '望春家庭农场',
    sfzhm: '',
    lxdh: '13800000003',
    xzqh: '',
  })
})

describe('only people who live in the region of a project can apply for it', () => {
  it.each([
    ['43010800600600', '43010000000000', true],
    ['44010800600600', '43010000000000', false],
    ['43110200100100', '43100000000000', false],
    ['', '43010000000000', false],
  ])('home region "%s", project region "%s", can apply: %s', (home, project, lives) =>
    expect(isHomeInRegion(home, project)).toBe(lives),
  )
})
