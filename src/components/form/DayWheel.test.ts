import { mount } from '@vue/test-utils'
import { expect, test, vi } from 'vitest'
import DateTimeField from './DateTimeField.vue'
import DayWheel from './DayWheel.vue'

test('each date wheel is one tab stop, reacts to arrow keys and marks its selected value', async () => {
  const picker = mount(DayWheel, {
    props: { day: '2024-03-05' },
    attrs: { title: '购买时间' },
    attachTo: document.body,
  })
  const wheels = picker.findAll('[role=listbox]')
  expect(wheels.map((wheel) => wheel.attributes('aria-label'))).toEqual([
    '购买时间 年',
    '购买时间 月',
    '购买时间 日',
  ])
  expect(picker.findAll('li[tabindex="0"]')).toHaveLength(0)

  const getSelectedTexts = () => wheels.map((wheel) => wheel.get('[aria-selected=true]').text())
  expect(getSelectedTexts()).toEqual(['2024年', '03月', '05日'])
  await wheels[0]?.trigger('keydown', { key: 'PageUp' })
  await wheels[1]?.trigger('keydown', { key: 'ArrowDown' })
  await vi.waitFor(() => expect(getSelectedTexts()).toEqual(['2014年', '04月', '05日']))
  expect(picker.emitted('change')?.at(-1)).toEqual(['2014-04-05'])
})

test('if the new month lacks the selected day, pickers with and without a time select its last day', async () => {
  const day = mount(DayWheel, { props: { day: '2024-03-31' }, attachTo: document.body })
  await day.findAll('[role=listbox]')[1]?.trigger('keydown', { key: 'ArrowDown' })
  await vi.waitFor(() => expect(day.emitted('change')).toEqual([['2024-04-30']]))

  const time = mount(DateTimeField, {
    props: { label: '时间', modelValue: '2024-03-31 08:15:00' },
    attachTo: document.body,
  })
  await time.get('.chosen').trigger('click')
  await time.findAll('[role=listbox]')[1]?.trigger('keydown', { key: 'ArrowDown' })
  await time.get('.van-picker__confirm').trigger('click')
  await time.get('.van-picker__confirm').trigger('click')
  await vi.waitFor(() =>
    expect(time.emitted('update:modelValue')).toEqual([['2024-04-30 08:15:00']]),
  )
})
