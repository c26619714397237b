import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import AmountField from './AmountField.vue'

test('a decimal comma, typed key by key, becomes a point in the record', async () => {
  const field = mount(AmountField, { props: { modelValue: '' } })
  for (const typed of ['1', '10', '10,', '10,5']) await field.get('input').setValue(typed)
  expect(field.emitted('update:modelValue')?.at(-1)).toEqual(['10.5'])
})
