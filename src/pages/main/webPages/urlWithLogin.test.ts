/*
 * Fixes the order and names of the parameters; empty permission states are sent rather than left
 * out.
 */
import { expect, test } from 'vitest'
import { urlWithLogin } from './urlWithLogin'

test('appends the login parameters after a second "?" if the URL already has a query', () => {
  const loginParams = { token: 't1', camera: '', storage: '' }
  expect(urlWithLogin('https://pages.example/?id=7', loginParams)).toBe(
    'https://pages.example/?id=7?token=t1&type=app&CAMERA=&STORAGE=',
  )
})
