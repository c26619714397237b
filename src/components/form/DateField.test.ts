import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import DateField from './DateField.vue'

test('leaving the picker keeps the date; it is taken back by a button of its own', async () => {
  const field = mount(DateField, {
    props: { label: '销号时间', modelValue: '2024-03-01', optional: true },
  })
  const tap = async (selector: string) => {
    await field.get('.chosen').trigger('click')
    await field.get(selector).trigger('click')
  }
  await tap('.van-picker__cancel')
  expect(field.emitted('update:modelValue')).toBeUndefined()
  await tap('.clear')
  expect(field.emitted('update:modelValue')).toEqual([['']])
})
