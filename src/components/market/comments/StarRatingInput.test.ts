import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import StarRatingInput from './StarRatingInput.vue'

test('a click without touch selects a whole star and marks only that star as checked', async () => {
  const row = mount(StarRatingInput, { props: { modelValue: 5 }, attrs: { allowHalf: true } })
  await row.get('[aria-label="4星"]').trigger('click')
  expect(row.emitted('update:modelValue')).toEqual([[4]])
  await row.setProps({ modelValue: 4 })
  expect(row.findAll('[aria-checked=true]').map((star) => star.attributes('aria-label'))).toEqual([
    '4星',
  ])
})
