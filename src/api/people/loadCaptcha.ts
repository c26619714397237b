import { appConfig } from '../client/serverAddresses'
import { responseTimeoutMs } from '../client/transport'

export interface Captcha {
  /** A data URL. */
  picture: string
  /** Captcha id, sent to the server with the typed text. */
  key: string
}

/** Loads a new captcha. Returns undefined after a failure: the captcha on the screen then stays valid. */
export async function loadCaptcha(): Promise<Captcha | undefined> {
  try {
    const reply = await fetch(`${appConfig.Picturevaurl}?time_T=${Date.now()}`, {
      signal: AbortSignal.timeout(responseTimeoutMs),
    })
    if (!reply.ok) return undefined
    const bytes = new Uint8Array(await reply.arrayBuffer())
    const binaryString = Array.from(bytes, (byte) => String.fromCharCode(byte)).join('')
    const key = reply.headers.get('imageKey') ?? ''
    const contentType = reply.headers.get('Content-Type') ?? 'image/png'
    return { picture: `data:${contentType};base64,${btoa(binaryString)}`, key }
  } catch {
    return undefined
  }
}
