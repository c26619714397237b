import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import CustomOptionField from './CustomOptionField.vue'

test('can be focused by keyboard while it offers words, and becomes an input on request', async () => {
  const field = mount(CustomOptionField, {
    props: { label: '单位', options: ['亩', '公斤'], modelValue: '' },
    attachTo: document.body,
    global: { stubs: { teleport: true } },
  })
  const entry = () => field.get('.text-field :is(button, input)').element as HTMLElement
  entry().focus()
  expect(document.activeElement?.getAttribute('aria-label')).toBe('单位：请选择')
  entry().click()
  await nextTick()
  await field
    .findAll('button')
    .find((button) => button.text() === '自己填')!
    .trigger('click')
  await nextTick()
  expect(entry().tagName).toBe('INPUT')
})
