import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { enterRoom, getRoomUrl } from './bidRoom'

class FakeSocket {
  static last: FakeSocket
  sent: string[] = []
  onopen?: () => void
  onclose?: () => void
  onmessage?: (event: { data: string }) => void
  constructor(readonly url: URL) {
    FakeSocket.last = this
  }
  send(text: string) {
    this.sent.push(text)
  }
  close() {
    this.onclose?.()
  }
}

beforeEach(() => {
  setActivePinia(createPinia())
  vi.useFakeTimers()
  vi.stubGlobal('WebSocket', FakeSocket)
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

function enter() {
  const handlers = { onEntered: vi.fn(), onRefused: vi.fn(), onLost: vi.fn(), onMessage: vi.fn() }
  return { handlers, room: enterRoom('7', handlers), socket: FakeSocket.last }
}

test("closes a connection that doesn't answer a ping, and sends no more bids over it", () => {
  const { handlers, room, socket } = enter()
  expect(room.send('105.00')).toBe(false)
  socket.onopen?.()
  vi.advanceTimersByTime(1000)
  expect(socket.sent).toEqual(['ping'])
  socket.onmessage?.({ data: 'pong' })
  vi.advanceTimersByTime(3000)
  expect(socket.sent).toHaveLength(2)
  expect(room.send('105.00')).toBe(true)
  vi.advanceTimersByTime(3000)
  expect(handlers.onLost.mock.calls).toEqual([[true]])
  expect(room.send('115.00')).toBe(false)
})

test('a refused connection is not reported as lost, and messages after leaving are ignored', () => {
  const first = enter()
  first.socket.onclose?.()
  expect(first.handlers.onRefused).toHaveBeenCalledOnce()
  expect(first.handlers.onLost).not.toHaveBeenCalled()

  const { handlers, room, socket } = enter()
  socket.onopen?.()
  socket.onmessage?.({ data: 'no JSON' })
  expect(handlers.onMessage).not.toHaveBeenCalled()
  room.leave()
  socket.onmessage?.({ data: '{"type":4}' })
  expect(
    [handlers.onMessage, handlers.onLost, handlers.onRefused].flatMap(({ mock }) => mock.calls),
  ).toEqual([])
})

test.each([
  ['https://farm.example', 'wss://farm.example/wss/portal/websocket/jpgl?jpid=7'],
  ['https://farm250.example:12500', 'wss://farm250.example:12500/wss/portal/websocket/jpgl?jpid=7'],
  ['https://192.168.0.250', 'ws://192.168.0.250/portal/websocket/jpgl?jpid=7'],
  ['http://192.168.0.250:8080', 'ws://192.168.0.250:8080/portal/websocket/jpgl?jpid=7'],
  ['', `${location.origin.replace('http', 'ws')}/portal/websocket/jpgl?jpid=7`],
])('returns the room URL for the server "%s"', (server, expectedUrl) => {
  expect(getRoomUrl(server, { jpid: '7' }).href).toBe(expectedUrl)
})
