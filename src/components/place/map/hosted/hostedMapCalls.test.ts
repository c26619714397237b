import { expect, test } from 'vitest'
import { buildHostedUrl, messageFrom, toRegionNumber } from './hostedMapCalls'

const mapUrl = 'https://maps.example/hosted/#/map?id=1'
const frame = {} as MessageEventSource
const selected = { type: 'multiselect', data: [{ dkbm: '1' }] }

test.each<[string, Partial<MessageEvent>, unknown]>([
  ['accepts a message from the hosted page', {}, selected],
  ['ignores a message from another frame', { source: {} as MessageEventSource }, undefined],
  ['ignores a message without a source', { source: null }, undefined],
  [
    'ignores a page of another host in the frame',
    { origin: 'https://elsewhere.example' },
    undefined,
  ],
  [
    'ignores a host whose name only starts like the hosted page’s',
    { origin: 'https://maps.example.elsewhere.example' },
    undefined,
  ],
  ['reads only the first of several messages', { data: [selected, { type: 'checkDK' }] }, selected],
  ['ignores a string', { data: 'multiselect' }, undefined],
  ['ignores null', { data: null }, undefined],
])('%s', (_, changes, message) => {
  const event = { source: frame, origin: 'https://maps.example', data: selected, ...changes }
  expect(messageFrom(event, frame, mapUrl)).toEqual(message)
})

test('accepts the origin "null" for a hosted page on the app’s host, but not the app’s own origin', () => {
  const from = (origin: string) =>
    messageFrom({ source: frame, origin, data: selected }, frame, `${location.origin}/hosted/`)
  expect(from('null')).toEqual(selected)
  expect(from(location.origin)).toBeUndefined()
})

test('ignores messages before the frame exists', () => {
  const event = { source: null, origin: 'https://maps.example', data: selected }
  expect(messageFrom(event, null, mapUrl)).toBeUndefined()
})

test('builds the URL with its parameters in the given order, and encodes their values except for commas', () => {
  expect(
    buildHostedUrl('map', { center: '112.95,28.2', region: '1&pagetype=2#', pagetype: '' }),
  ).toMatch(/\/hosted\/maps\/#\/map\?center=112\.95,28\.2&region=1%26pagetype%3D2%23&pagetype=$/)
})

test.each([
  ['430104005003', 430104005003],
  ['4301);alert(1', undefined],
  ['', undefined],
])(
  'converts a region code to a number, or to undefined if it is invalid: %j gives %s',
  (code, sent) => expect(toRegionNumber(code)).toBe(sent),
)
