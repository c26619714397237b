import { mount } from '@vue/test-utils'
import { expect, it, vi } from 'vitest'
import { emit } from '@/app/events'
import ProductClassField from './ProductClassField.vue'
import { noClass } from '../sheets/productClass'

vi.mock('@/app/pageStack', () => ({ navigateTo: vi.fn() }))

const rice = { firstText: '粮食', firstCode: '1', secondText: '水稻', secondCode: '11' }

it('takes the answer that it asked for, and leaves those for other pages', async () => {
  const field = mount(ProductClassField, { props: { modelValue: noClass } })
  emit('refreshData', rice)
  expect(field.emitted('update:modelValue')).toBeUndefined()
  await field.get('.van-field').trigger('click')
  emit('refreshData', undefined)
  emit('refreshData', rice)
  expect(field.emitted('update:modelValue')).toEqual([[rice]])
})
