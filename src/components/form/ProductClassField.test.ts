import { flushPromises, mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { askPage } from '@/app/askPage'
import { noClass } from '../sheets/productClass'
import ProductClassField from './ProductClassField.vue'

vi.mock('@/app/askPage')

const rice = { firstText: '粮食', firstCode: '1', secondText: '水稻', secondCode: '11' }

it('emits the class chosen on the page that it opens; without an answer, the class stays', async () => {
  vi.useFakeTimers()
  const field = mount(ProductClassField, { props: { modelValue: noClass } })
  for (const answer of [undefined, rice]) {
    vi.mocked(askPage).mockResolvedValueOnce(answer)
    await field.get('.van-field').trigger('click')
    await flushPromises()
    vi.advanceTimersByTime(5000)
  }
  expect(field.emitted('update:modelValue')).toEqual([[rice]])
})
