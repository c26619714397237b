/*
 * Mounts the field with a dictionary of one variety that has a child and one that has none, then
 * taps options and reads the `choose` events. A variety with children emits nothing until a child
 * is tapped; the other emits at once with an empty kind code.
 */
import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import VarietyField from './VarietyField.vue'

const createEntry = (dictCode: string, label: string, children = [] as object[]) => ({
  id: dictCode,
  dictCode,
  label,
  children,
})
const varieties = [
  createEntry('01', '林权', [createEntry('0101', '林地经营权')]),
  createEntry('02', '大型农机具'),
] as never

test('choosing a property’s variety also requires a kind, unless the variety has none', async () => {
  const field = mount(VarietyField, { props: { varieties, varietyCode: '', kindCode: '' } })
  const openSheet = () => field.get('.chosen').trigger('click')
  await openSheet()
  const tap = (label: string) =>
    field
      .findAll('[role=option]')
      .find((row) => row.text() === label)!
      .trigger('click')
  await tap('林权')
  expect(field.emitted('choose')).toBeUndefined()
  await tap('林地经营权')
  await openSheet()
  await tap('大型农机具')
  expect(field.emitted('choose')).toEqual([
    ['01', '0101'],
    ['02', ''],
  ])
  // The mounted `varietyCode` is still empty, so the test passes the chosen code back as the
  // parent would.
  await field.setProps({ varietyCode: '02' })
  expect(field.text()).toContain('大型农机具')
})
