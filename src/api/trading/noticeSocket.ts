import { lastingStorage } from '@/device/storage'
import { settings } from '@/settings'

/** Returns a permanent id for the device, used when no user is logged in. */
function getDeviceId() {
  const storedId = lastingStorage.get<string>('deviceId')
  const id = storedId ?? `${Date.now().toString(36)}${Math.random().toString(36).slice(2)}`
  lastingStorage.set('deviceId', id)
  return id
}

export function buildSocketUrl(base: string, userOrDeviceId: string) {
  const url = new URL(`/brenu/websocket/${encodeURIComponent(userOrDeviceId)}`, base)
  // "https" becomes "wss".
  url.protocol = url.protocol.replace('http', 'ws')
  return url
}

/**
 * Opens a socket to signal that the user is viewing the classroom's messages; the returned function closes it. Data
 * from the socket is ignored: the list also works without it.
 */
export function openNoticeSocket(userId: string) {
  try {
    const base = settings.socketUrl || location.origin
    const socket = new WebSocket(buildSocketUrl(base, userId || getDeviceId()))
    socket.onopen = () => socket.send('test')
    socket.onerror = () => console.warn('The socket for notices failed')
    return () => socket.close()
  } catch (error) {
    // An HTTPS page can't open an unencrypted socket.
    console.warn(error)
    return () => undefined
  }
}
