import { createPinia, setActivePinia } from 'pinia'
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { enterRoom, roomUrl } from './bidRoom'

class FakeSocket {
  static last: FakeSocket
  sent: string[] = []
  onopen?: () => void
  onclose?: () => void
  onmessage?: (event: { data: string }) => void
  constructor(readonly address: URL) {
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
  const on = { entered: vi.fn(), refused: vi.fn(), lost: vi.fn(), told: vi.fn() }
  return { on, room: enterRoom('7', on), socket: FakeSocket.last }
}

test("closes a connection that doesn't answer a ping, and sends no more bids over it", () => {
  const { on, room, socket } = enter()
  expect(room.send('105.00')).toBe(false)
  socket.onopen?.()
  vi.advanceTimersByTime(1000)
  expect(socket.sent).toEqual(['ping'])
  socket.onmessage?.({ data: 'pong' })
  vi.advanceTimersByTime(3000)
  expect(socket.sent).toHaveLength(2)
  expect(room.send('105.00')).toBe(true)
  vi.advanceTimersByTime(3000)
  expect(on.lost.mock.calls).toEqual([[true]])
  expect(room.send('115.00')).toBe(false)
})

test('a refused connection is not reported as lost, and messages after leaving are ignored', () => {
  const first = enter()
  first.socket.onclose?.()
  expect(first.on.refused).toHaveBeenCalledOnce()
  expect(first.on.lost).not.toHaveBeenCalled()

  const { on, room, socket } = enter()
  socket.onopen?.()
  socket.onmessage?.({ data: 'no JSON' })
  expect(on.told).not.toHaveBeenCalled()
  room.leave()
  socket.onmessage?.({ data: '{"type":4}' })
  expect([on.told, on.lost, on.refused].flatMap(({ mock }) => mock.calls)).toEqual([])
})

test.each([
  ['https://farm.example', 'wss://farm.example/wss/portal/websocket/jpgl?jpid=7'],
  ['https://farm250.example:12500', 'wss://farm250.example:12500/wss/portal/websocket/jpgl?jpid=7'],
  ['https://192.168.0.250', 'ws://192.168.0.250/portal/websocket/jpgl?jpid=7'],
  ['http://192.168.0.250:8080', 'ws://192.168.0.250:8080/portal/websocket/jpgl?jpid=7'],
  ['', `${location.origin.replace('http', 'ws')}/portal/websocket/jpgl?jpid=7`],
])('returns the room URL for the server "%s"', (server, address) => {
  expect(roomUrl(server, { jpid: '7' }).href).toBe(address)
})
