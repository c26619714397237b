import { lastingStorage } from '@/device/storage'
import { settings } from '@/settings'

/** Identifies the device where nobody is logged in. */
function deviceId() {
  const kept = lastingStorage.get<string>('deviceId')
  const id = kept ?? `${Date.now().toString(36)}${Math.random().toString(36).slice(2)}`
  lastingStorage.set('deviceId', id)
  return id
}

export function noticeAddress(base: string, user: string) {
  const address = new URL(`/brenu/websocket/${encodeURIComponent(user)}`, base)
  // "https" becomes "wss".
  address.protocol = address.protocol.replace('http', 'ws')
  return address
}

/**
 * Tells the server that the user looks at his notices, until the returned function is called. What the
 * server sends there is not read: the list tells it all. Without the socket it serves as well.
 */
export function openNoticeSocket(userId: string) {
  try {
    const base = settings.socketAddress || location.origin
    const socket = new WebSocket(noticeAddress(base, userId || deviceId()))
    socket.onopen = () => socket.send('test')
    socket.onerror = () => console.warn('The socket for notices failed')
    return () => socket.close()
  } catch (error) {
    // A secure page may open no plain socket.
    console.warn(error)
    return () => undefined
  }
}
