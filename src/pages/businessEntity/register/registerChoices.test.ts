import { expect, test } from 'vitest'
import { careers, labelOf, materialKinds, resolveCustomText } from './registerChoices'

test.each([
  [materialKinds, 2, '化肥'],
  [materialKinds, '4', '其他'],
  [careers, 10, '运输设备操作人员及有关人员'],
  [careers, '13', ''],
  [careers, undefined, ''],
])(
  'finds the label of a code, whether it is a string or a number; an unknown code has none',
  (list, code, text) => {
    expect(labelOf(list, code)).toBe(text)
  },
)

test.each([
  ['其他', '吨', '吨'],
  ['其他', '', '其他'],
  ['箱', '吨', '箱'],
])(
  'the option "%s" with the custom text "%s" is stored as "%s"',
  (selectedText, customText, storedText) => {
    expect(resolveCustomText(selectedText, customText)).toBe(storedText)
  },
)
