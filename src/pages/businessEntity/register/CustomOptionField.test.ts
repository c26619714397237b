import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import { nextTick } from 'vue'
import CustomOptionField from './CustomOptionField.vue'

test('the field can have the keyboard focus, and becomes an input when the user chooses to type', async () => {
  const field = mount(CustomOptionField, {
    props: { label: '单位', options: ['亩', '公斤'], modelValue: '' },
    attachTo: document.body,
    global: { stubs: { teleport: true } },
  })
  const getControl = () => field.get('.text-field :is(button, input)').element as HTMLElement
  getControl().focus()
  expect(document.activeElement?.getAttribute('aria-label')).toBe('单位：请选择')
  getControl().click()
  await nextTick()
  await field
    .findAll('button')
    .find((button) => button.text() === '自己填')!
    .trigger('click')
  await nextTick()
  expect(getControl().tagName).toBe('INPUT')
})
