import { expect, test } from 'vitest'
import { parseLink, readRecord, toQuery } from './pageLink'

test('toQuery converts values to strings and omits null and undefined', () => {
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
])('parseLink splits %s into route and query', (link, route, query) => {
  expect(parseLink(link)).toEqual({ route, query })
})

test('readRecord parses JSON, returns objects unchanged, and returns undefined for anything else', () => {
  const tags = ['稻米']
  expect([readRecord('{"id":1}'), readRecord(tags)]).toEqual([{ id: 1 }, tags])
  for (const source of ['{id', '3', '', null, undefined]) expect(readRecord(source)).toBeUndefined()
})
