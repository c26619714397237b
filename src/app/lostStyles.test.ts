import { expect, test } from 'vitest'
import { fetchLostStyles } from './lostStyles'

const links = () => document.querySelectorAll('link')

test('retries a style sheet that failed to load until it loads, and reloads no other', async () => {
  document.head.innerHTML = '<link rel="stylesheet" />'
  let isLoaded = false
  const fetched = fetchLostStyles().then(() => (isLoaded = true))
  links()[1]!.dispatchEvent(new Event('error'))
  await new Promise((resolve) => setTimeout(resolve))
  expect([links().length, isLoaded]).toEqual([3, false])
  links()[1]!.dispatchEvent(new Event('load'))
  await fetched

  document.head.innerHTML = '<link rel="stylesheet" /><style>:root { --primary: green }</style>'
  await fetchLostStyles()
  expect(links()).toHaveLength(1)
})
