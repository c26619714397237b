import { expect, test } from 'vitest'
import { hostedUrl, messageFrom, regionNumber } from './hostedMapCalls'

const address = 'https://maps.example/hosted/#/map?id=1'
const frame = {} as MessageEventSource
const selected = { type: 'multiselect', data: [{ dkbm: '1' }] }

test.each<[string, Partial<MessageEvent>, unknown]>([
  ['the hosted page', {}, selected],
  ['another frame', { source: {} as MessageEventSource }, undefined],
  ['no frame', { source: null }, undefined],
  ['a page that took its place', { origin: 'https://elsewhere.example' }, undefined],
  ['a host that begins alike', { origin: 'https://maps.example.elsewhere.example' }, undefined],
  ['several at once: the first', { data: [selected, { type: 'checkDK' }] }, selected],
  ['a text', { data: 'multiselect' }, undefined],
  ['nothing', { data: null }, undefined],
])('checks a message from %s', (_, event, message) => {
  const given = { source: frame, origin: 'https://maps.example', data: selected, ...event }
  expect(messageFrom(given, frame, address)).toEqual(message)
})

test('accepts the origin "null" for a hosted page on the app’s host, but not the app’s own origin', () => {
  const from = (origin: string) =>
    messageFrom({ source: frame, origin, data: selected }, frame, `${location.origin}/hosted/`)
  expect(from('null')).toEqual(selected)
  expect(from(location.origin)).toBeUndefined()
})

test('ignores messages before the frame exists', () => {
  const event = { source: null, origin: 'https://maps.example', data: selected }
  expect(messageFrom(event, null, address)).toBeUndefined()
})

test('builds the address with its parameters in order and encodes their values', () => {
  expect(
    hostedUrl('map', { center: '112.95,28.2', region: '1&pagetype=2#', pagetype: '' }),
  ).toMatch(/\/hosted\/maps\/#\/map\?center=112\.95,28\.2&region=1%26pagetype%3D2%23&pagetype=$/)
})

test.each([
  ['430104005003', 430104005003],
  ['4301);alert(1', undefined],
  ['', undefined],
])('region code %j is sent as %s', (code, sent) => expect(regionNumber(code)).toBe(sent))
