import { flushPromises, mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { askPage } from '@/app/askPage'
import { emptyClass } from '../sheets/productClass'
import ProductClassField from './ProductClassField.vue'

vi.mock('@/app/askPage')

const rice = { firstText: '粮食', firstCode: '1', secondText: '水稻', secondCode: '11' }

it('a tap opens a page and emits the class chosen there; if none is chosen, nothing is emitted', async () => {
  vi.useFakeTimers()
  const field = mount(ProductClassField, { props: { modelValue: emptyClass } })
  for (const answer of [undefined, rice]) {
    vi.mocked(askPage).mockResolvedValueOnce(answer)
    await field.get('.van-field').trigger('click')
    await flushPromises()
    vi.advanceTimersByTime(5000)
  }
  expect(field.emitted('update:modelValue')).toEqual([[rice]])
})
