/*
 * Checks that the socket URL keeps the base's host and port.
 */
import { expect, test } from 'vitest'
import { buildSocketUrl } from './noticeSocket'

// The third base contains no "http" to replace, so its scheme stays `ws`.
test.each([
  ['https://platform.example', 'wss://platform.example/brenu/websocket/7'],
  ['http://10.0.0.2:8080', 'ws://10.0.0.2:8080/brenu/websocket/7'],
  ['ws://sockets.example', 'ws://sockets.example/brenu/websocket/7'],
])('builds the WebSocket URL for %s', (base, address) => {
  expect(String(buildSocketUrl(base, '7'))).toBe(address)
})
