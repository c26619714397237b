import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { type Choice, createTextChoices, withStoredChoice } from './choice'
import PickerField from './PickerField.vue'

test.each([
  [1, '1'],
  ['1', 1],
  [1, 1],
])(
  'the stored value %j matches the choice %j: it shows its text, and tapping it changes nothing',
  async (storedValue, choiceValue) => {
    const choices = [{ text: '自有', value: choiceValue }] as Choice[]
    const field = mount(PickerField, {
      props: { label: '来源', modelValue: storedValue as string, choices },
      global: { config: { warnHandler: () => undefined } },
    })
    expect(field.text()).toContain('自有')
    await field.get('.chosen').trigger('click')
    await field.get('[role=option]').trigger('click')
    expect(Object.keys(field.emitted())).not.toContain('change')
  },
)

test('a stored choice that is no longer offered can be chosen again after another one', async () => {
  const createProps = (modelValue: string) => ({
    label: '单位',
    modelValue,
    choices: withStoredChoice(createTextChoices(['斤', '箱']), modelValue),
  })
  const field = mount(PickerField, { props: createProps('筐') })
  await field.setProps(createProps('斤'))
  await field.get('.chosen').trigger('click')
  expect(field.findAll('[role=option]').map((option) => option.text())).toEqual(['斤', '箱', '筐'])
})

test.each([
  ['an optional choice', {}, true],
  ['no required choice', { required: true }, false],
  ['no choice that must always have a value', { clearable: false }, false],
])('lets the user remove %s', async (_, attributes, canClear) => {
  const choices = createTextChoices(['退伍军人', '残疾人'])
  const field = mount(PickerField, {
    props: { label: '特殊身份', modelValue: '残疾人', choices, ...attributes },
  })
  await field.get('.chosen').trigger('click')
  const clearButton = field.findAll('button').find((item) => item.text() === '清除已选内容')
  await clearButton?.trigger('click')
  expect(field.emitted('update:modelValue')).toEqual(canClear ? [['']] : undefined)
})
