import { mount } from '@vue/test-utils'
import { Form, type FormInstance } from 'vant/es'
import { expect, test } from 'vitest'
import { defineComponent, h, nextTick, ref } from 'vue'
import TextField from './TextField.vue'
import { extractDigits } from './typedText'

type StoredValue = string | number | null | undefined

async function mountField(storedValue: StoredValue, limits: Record<string, unknown>) {
  const record = ref<StoredValue>()
  const field = mount(
    defineComponent(() => () => {
      const updateHandler = { 'onUpdate:modelValue': (text: string) => (record.value = text) }
      return h(TextField, { modelValue: record.value, ...limits, ...updateHandler })
    }),
  )
  // Set after mounting, like a record that loads later than its form.
  record.value = storedValue
  await nextTick()
  return { record, input: field.get('input') }
}

const numberProps = { type: 'number', maxlength: 10 }
const nameProps = { maxlength: 5 }
const codeUnitProps = { maxlength: 12, countLength: (text: string) => text.length }

test.each<[StoredValue, Record<string, unknown>]>([
  ['约300斤', numberProps],
  ['6.5-8', numberProps],
  ['430104100200301', numberProps],
  ['-5', { type: 'number', min: 0 }],
  ['6.5', { type: 'digit' }],
  ['望春家庭农场有限公司', nameProps],
  ['望春家庭农场', { maxValidLength: 4 }],
  ['a b', { formatter: (text: string) => text.trim().replace(' ', '') }],
  [300, numberProps],
  [null, nameProps],
])(
  'keeps the stored value %j until the user types, even with the props %j',
  async (storedValue, limits) => {
    const { record, input } = await mountField(storedValue, limits)
    expect(input.element.value).toBe(String(storedValue ?? ''))
    await input.trigger('focus')
    await input.trigger('blur')
    expect(record.value).toBe(storedValue)
  },
)

test.each<[StoredValue, Record<string, unknown>, string, string]>([
  ['', numberProps, '约3.5.2斤', '3.52'],
  ['', { type: 'number', min: 0 }, '-5', '5'],
  ['', numberProps, '10,5元', '10.5'],
  ['', { type: 'digit' }, '-127', '127'],
  ['约300斤', numberProps, '约3005斤', '3005'],
  ['', nameProps, '望春家庭农场', '望春家庭农'],
  // Already over the limit: the text can shrink character by character, but not grow.
  ['望春家庭农场公司', nameProps, '望春家庭农场公', '望春家庭农场公'],
  ['望春家庭农场公司', nameProps, '望春家庭农场公司里', '望春家庭农场公司'],
  ['', { maxValidLength: 4 }, '望春家庭农场', '望春家庭农'],
  // Never splits a surrogate pair.
  ['', codeUnitProps, '一二三四五六七八九十甲乙丙', '一二三四五六七八九十甲乙'],
  ['', codeUnitProps, '一二三四五六七八九十甲𠮷', '一二三四五六七八九十甲'],
  ['', { type: 'tel', maxlength: 11 }, '139 0013 9000', '13900139000'],
  ['', { type: 'tel', maxlength: 11, formatter: extractDigits }, '139-0000 4321 56', '13900004321'],
  ['13800138000', { type: 'tel', maxlength: 11 }, '+86 139 0013 9000', '13900139000'],
  ['', numberProps, '１,０００。５', '1000.5'],
  ['', { inputmode: 'decimal' }, '１,０００。５', '1000.5'],
  ['', { inputmode: 'decimal' }, '４。３５％', '4.35%'],
  ['', { inputmode: 'decimal' }, '6.5-8', '6.5-8'],
])(
  'a field with the value %j and the props %j stores the input "%s" as "%s"',
  async (storedValue, limits, typed, correctedText) => {
    const { record, input } = await mountField(storedValue, limits)
    await input.setValue(typed)
    expect(record.value).toBe(correctedText)
    expect(input.element.value).toBe(correctedText)
  },
)

test('text pasted over part of a full field replaces it and is cut to fit', async () => {
  const { record, input } = await mountField('望春家庭农', nameProps)
  input.element.value = '望新桥合作社农'
  input.element.setSelectionRange(6, 6)
  await input.trigger('input')
  expect(record.value).toBe('望新桥合农')
})

test('text is not cut while an input method is composing it', async () => {
  const { record, input } = await mountField('', nameProps)
  await input.trigger('compositionstart')
  input.element.value = 'wangchun'
  await input.trigger('input', { isComposing: true })
  expect(input.element.value).toBe('wangchun')
  input.element.value = '望春'
  await input.trigger('compositionend')
  expect(record.value).toBe('望春')
})

test('text that the browser inserts after the end of composition is corrected, too', async () => {
  const { record, input } = await mountField('', { type: 'tel', maxlength: 11 })
  await input.trigger('compositionstart')
  await input.trigger('compositionend')
  input.element.value = '139 0013 9000'
  await input.trigger('input', { isComposing: true })
  expect(record.value).toBe('13900139000')
})

test.each([numberProps, { inputmode: 'numeric' }])(
  'with the props %j, an unfinished number stays in the field until blur, but only its complete part is emitted',
  async (limits) => {
    const { record, input } = await mountField('8.5', limits)
    const steps: [string, string][] = []
    await input.trigger('focus')
    for (const typed of ['8.', '8', '8.', '8.6', '', '-', '-.', '-.5', '12.']) {
      await input.setValue(typed)
      expect(input.element.value).toBe(typed)
      steps.push([typed, record.value as string])
    }
    expect(steps.map(([, emittedText]) => emittedText)).toEqual([
      '8',
      '8',
      '8',
      '8.6',
      '',
      '',
      '',
      '-.5',
      '12',
    ])
    await input.trigger('blur')
    expect(input.element.value).toBe('12')
  },
)

test.each([
  [{ type: 'number' }, '10,5', '10.5'],
  [{ type: 'number' }, '1,000', '1000'],
  [{ type: 'number' }, '1,000.5', '1000.5'],
  [{ type: 'number' }, '10，', '10'],
  [{ type: 'digit' }, '1,000', '1000'],
  [{ type: 'digit' }, '10,5', '10'],
  [{ inputmode: 'decimal' }, '10，5', '10.5'],
  [{ inputmode: 'decimal' }, '1,000.5', '1000.5'],
  [{ inputmode: 'decimal' }, '1,5万', '1,5万'],
])('in a field with the props %j, the keys %s give %s', async (props, keys, number) => {
  const { record, input } = await mountField('', props)
  for (const key of keys) await input.setValue(input.element.value + key)
  expect(record.value).toBe(number)
  await input.trigger('blur')
  expect(input.element.value).toBe(number)
})

test('an integer field drops decimals instead of joining them to the integer', async () => {
  const { record, input } = await mountField('', { type: 'digit' })
  for (const typed of ['10.', '10.5']) await input.setValue(typed)
  expect(record.value).toBe('10')
  await input.trigger('blur')
  expect(input.element.value).toBe('10')
})

test('a stored text over the limit passes validation until it is edited', async () => {
  const text = ref('望春家庭农场')
  const modelHandler = { 'onUpdate:modelValue': (typed: string) => (text.value = typed) }
  const field = () =>
    h(TextField, { name: 'name', maxValidLength: 4, modelValue: text.value, ...modelHandler })
  const form = mount(defineComponent(() => () => h(Form, null, field)))
  const validate = () => (form.findComponent(Form).vm as unknown as FormInstance).validate()
  await validate()
  await form.get('input').setValue('望春家庭农')
  await expect(validate()).rejects.toMatchObject([{ message: '最大输入4字符' }])
})
