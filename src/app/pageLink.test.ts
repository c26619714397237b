import { expect, test } from 'vitest'
import { parseLink, readRecord, toQuery } from './pageLink'

test('a query holds text only, and nothing for what is missing', () => {
  expect(toQuery({ id: 7, name: '稻 & 麦', none: undefined, no: null, rows: [{ a: 1 }] })).toEqual({
    id: '7',
    name: '稻 & 麦',
    rows: '[{"a":1}]',
  })
})

test.each([
  ['/pages/a/b', 'pages/a/b', {}],
  [
    'pages/a?id=1&name=%E7%A8%BB&share=50%&x=a=b',
    'pages/a',
    { id: '1', name: '稻', share: '50%', x: 'a=b' },
  ],
])('%s is taken apart', (link, route, query) => {
  expect(parseLink(link)).toEqual({ route, query })
})

test('a record that cannot be read counts as absent', () => {
  expect(readRecord('{"id":1}')).toEqual({ id: 1 })
  expect([readRecord('{id'), readRecord('3'), readRecord(undefined)]).toEqual([
    undefined,
    undefined,
    undefined,
  ])
})
