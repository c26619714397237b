import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from '@playwright/test'

/** Strings from the mock server, its sample accounts and the gallery. The app itself contains none of them. */
const developmentStrings = ['请驳回', '13800000003', './SampleListGallery.vue', 'FENVALE_']

test('the built app contains neither the mock server nor the gallery', () => {
  const files = readdirSync('dist', { recursive: true, encoding: 'utf8' })
  const scripts = files.filter((file) => file.endsWith('.js'))
  expect(scripts.length).toBeGreaterThan(0)
  const leakedStrings = scripts.flatMap((file) => {
    const script = readFileSync(`dist/${file}`, 'utf8')
    return developmentStrings
      .filter((text) => script.includes(text))
      .map((text) => `${file}: ${text}`)
  })
  expect(leakedStrings).toEqual([])
})
