import { mount } from '@vue/test-utils'
import { expect, test } from 'vitest'
import DateField from './DateField.vue'
import DateTimeField from './DateTimeField.vue'
import PeriodField from './PeriodField.vue'

test('closing the date picker without a change keeps the stored value; the clear button removes it', async () => {
  const field = mount(DateField, {
    props: { label: '销号时间', modelValue: '2024-03-01 00:00:00' },
  })
  const tap = async (selector: string) => {
    await field.get('.chosen').trigger('click')
    await field.get(selector).trigger('click')
  }
  await tap('.van-picker__cancel')
  await tap('.van-picker__confirm')
  expect(field.emitted('update:modelValue')).toBeUndefined()
  await tap('.clear')
  expect(field.emitted('update:modelValue')).toEqual([['']])
})

test('date fields accept timestamps, ISO strings and any other stored value', async () => {
  // In development mode, Vue warns that these props aren't strings.
  const global = { config: { warnHandler: () => undefined } }
  const timestamp = Date.parse('2024-03-01T09:30:00+08:00')
  for (const [timeValue, day, time] of [
    [timestamp, '2024-03-01', '09:30:00'],
    [String(timestamp), '2024-03-01', '09:30:00'],
    ['2024-03-01T01:30:00.000+0000', '2024-03-01', '09:30:00'],
    [2024, '2024', ''],
    ['不详', '不详', ''],
    [null, '请选择', ''],
  ]) {
    const modelValue = timeValue as string
    const fields = [
      mount(DateField, { props: { label: '日期', modelValue }, global }),
      mount(DateTimeField, { props: { label: '时间', modelValue }, global }),
      mount(PeriodField, { props: { start: modelValue, end: modelValue }, global }),
    ]
    for (const field of fields) await field.get('button').trigger('click')
    const [date, dateTime, period] = fields.map((field) => field.text())
    expect(date).toContain(day)
    expect(dateTime).toContain(day)
    expect(dateTime).toContain(time)
    if (timeValue !== null) expect(period).toContain(day)
  }
})
