import { expect, test } from 'vitest'
import { takeNewValues } from './takeNewValues'

test('keeps the entry that the user has chosen, even if its id differs only in the last digit', () => {
  const form = { typeId: '1598240899492495362' }
  const record = { typeId: '1598240899492495361' }
  expect(takeNewValues(form, record, { ...record })).toBe(false)
  expect(form.typeId).toBe('1598240899492495362')
})
