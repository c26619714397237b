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

test('a record is read from its text, or taken as it is; what cannot be read counts as absent', () => {
  const tags = ['稻米']
  expect([readRecord('{"id":1}'), readRecord(tags)]).toEqual([{ id: 1 }, tags])
  for (const given of ['{id', '3', '', null, undefined]) expect(readRecord(given)).toBeUndefined()
})
