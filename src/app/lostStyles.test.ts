import { expect, test } from 'vitest'
import { fetchLostStyles } from './lostStyles'

const getLinks = () => document.querySelectorAll('link')

test('loads a failed style sheet again, even after a second failure, and doesn’t reload a working one', async () => {
  document.head.innerHTML = '<link rel="stylesheet" />'
  let isLoaded = false
  const loadPromise = fetchLostStyles().then(() => (isLoaded = true))
  getLinks()[1]!.dispatchEvent(new Event('error'))
  await new Promise((resolve) => setTimeout(resolve))
  expect([getLinks().length, isLoaded]).toEqual([3, false])
  getLinks()[1]!.dispatchEvent(new Event('load'))
  await loadPromise

  document.head.innerHTML = '<link rel="stylesheet" /><style>:root { --primary: green }</style>'
  await fetchLostStyles()
  expect(getLinks()).toHaveLength(1)
})
