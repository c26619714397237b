/*
 * Fixes the exact format, in which permission states that are empty still keep their parameter
 * names.
 */
import { expect, test } from 'vitest'
import { addressWithLogin } from './addressWithLogin'

test('the login follows a "?" of its own', () => {
  const handed = { token: 't1', camera: '', storage: '' }
  expect(addressWithLogin('https://pages.example/?id=7', handed)).toBe(
    'https://pages.example/?id=7?token=t1&type=app&CAMERA=&STORAGE=',
  )
})
