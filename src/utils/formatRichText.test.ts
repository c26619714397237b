import { expect, test } from 'vitest'
import { convertRpx } from './convertRpx'
import { formatRichText } from './formatRichText'

const picture = '<img style="max-width:100%;height:auto;display:inline-block;margin:10rpx auto;"'
const table = 'border-collapse: collapse; width: 100%; margin: 10rpx 0; border: 1px solid #e0e0e0;'
const cell = 'border: 1px solid #e0e0e0; padding: 8rpx 12rpx;'

test.each([
  [`<IMG style="width:9px" WIDTH='9' alt="">`, `${picture}   alt="">`],
  ['<img src="a?width=3" height="">', `${picture} src="a?width=3" height="">`],
  ['<p style="width:300px;color:red">', '<p style="max-width:100%;color:red">'],
  ['<p style="width:300px">width:1px;</p>', '<p style="width:300px">width:1px;</p>'],
  ['a<br>b<br/>c<BR />d', 'a<br>bcd'],
  ['<Video src="a">', '<video autoplay playsinline webkit-playsinline poster="images" src="a">'],
  [
    '<TABLE border="1"><thead><th>',
    `<TABLE style="${table}" border="1"><thead><th style="${cell}">`,
  ],
  [
    '<table style="color:red"><td class="a>b" style="">',
    `<table style="color:red; ${table}"><td class="a>b" style="; ${cell}">`,
  ],
])('formats %s', (html, formattedHtml) => {
  expect(formatRichText(html)).toBe(formattedHtml)
})

test('formats megabytes of broken HTML within a minute', () => {
  const start = performance.now()
  const brokenParts = ['<p a="', '<br ', '<img ', '<td style="', 'width:', 'a', '9']
  for (const prefix of ['', '<img ', '<p style="'])
    for (const part of brokenParts)
      convertRpx(formatRichText(prefix + part.repeat(1e6 / part.length)))
  expect(performance.now() - start).toBeLessThan(60_000)
})
