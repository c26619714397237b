import { readdirSync, readFileSync } from 'node:fs'
import { expect, test } from '@playwright/test'

/** Strings from the mock server, its sample accounts and the gallery. The app itself contains none of them. */
const developmentStrings = ['请驳回', '13800000003', './SampleListGallery.vue', 'FENVALE_']

/** Lookbehind in regular expressions, at which iPhones throw an error before iOS 16.4. The build doesn't convert it. */
const unsupportedStrings = ['(?<!', '(?<=']

test('the built app contains no mock server, no gallery and no unsupported regular expression', () => {
  const files = readdirSync('dist', { recursive: true, encoding: 'utf8' })
  const scripts = files.filter((file) => file.endsWith('.js'))
  expect(scripts.length).toBeGreaterThan(0)
  const foundStrings = scripts.flatMap((file) => {
    const script = readFileSync(`dist/${file}`, 'utf8')
    return [...developmentStrings, ...unsupportedStrings]
      .filter((text) => script.includes(text))
      .map((text) => `${file}: ${text}`)
  })
  expect(foundStrings).toEqual([])
})
