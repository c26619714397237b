import { expect, test } from 'vitest'
import { urlWithLogin } from './urlWithLogin'

test('appends the login parameters after another "?", even if the URL has a query', () => {
  const handed = { token: 't1', camera: '', storage: '' }
  expect(urlWithLogin('https://pages.example/?id=7', handed)).toBe(
    'https://pages.example/?id=7?token=t1&type=app&CAMERA=&STORAGE=',
  )
})
