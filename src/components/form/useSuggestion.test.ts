import { expect, test } from 'vitest'
import { reactive } from 'vue'
import { useSuggestion } from './useSuggestion'

const resolveLater = <Found>(found: Found) =>
  new Promise<Found>((resolve) => setTimeout(resolve, 1, found))

test('a suggestion fills in all its fields, or none if the user has changed one of them', async () => {
  const form = reactive({ name: '', phone: '', note: '' })
  const suggest = useSuggestion(form, 'name', 'phone')
  const suggestion = suggest(() => resolveLater({ name: '田丰年', phone: '13800000002' }))
  form.note = '早稻'
  await suggestion
  expect(form).toEqual({ name: '田丰年', phone: '13800000002', note: '早稻' })

  const lateSuggestion = suggest(() => resolveLater({ name: '谷秋实', phone: '13800000003' }))
  form.phone = '13900000000'
  await lateSuggestion
  expect(form.name).toBe('田丰年')
})

test('only the response to the latest request is filled in; if that request fails, nothing changes', async () => {
  const form = reactive({ place: '' })
  const suggest = useSuggestion(form, 'place')
  const first = suggest(() => resolveLater({ place: '第一处' }))
  const second = suggest(() => resolveLater({ place: '第二处' }))
  await Promise.all([first, second, suggest(() => Promise.reject(new Error('lost')))])
  expect(form.place).toBe('')
})
