import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import StarRatingInput from './StarRatingInput.vue'

test('a press by keyboard or screen reader selects a whole star and marks only that star as checked', async () => {
  const rating = mount(StarRatingInput, { props: { modelValue: 5 }, attrs: { allowHalf: true } })
  await rating.get('[aria-label="4星"]').trigger('click')
  expect(rating.emitted('update:modelValue')).toEqual([[4]])
  await rating.setProps({ modelValue: 4 })
  expect(
    rating.findAll('[aria-checked=true]').map((star) => star.attributes('aria-label')),
  ).toEqual(['4星'])
})
