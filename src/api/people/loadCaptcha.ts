import { appConfig } from '../client/serverAddresses'
import { patience } from '../client/transport'

export interface Captcha {
  /** A data URL. */
  picture: string
  /** Goes back to the server beside the letters that the user read. */
  key: string
}

/** A new picture of letters; nothing when none came, and the one that shows stays good. */
export async function loadCaptcha(): Promise<Captcha | undefined> {
  try {
    const reply = await fetch(`${appConfig.Picturevaurl}?time_T=${Date.now()}`, {
      signal: AbortSignal.timeout(patience),
    })
    if (!reply.ok) return undefined
    const bytes = new Uint8Array(await reply.arrayBuffer())
    const text = Array.from(bytes, (byte) => String.fromCharCode(byte)).join('')
    const key = reply.headers.get('imageKey') ?? ''
    const type = reply.headers.get('Content-Type') ?? 'image/png'
    return { picture: `data:${type};base64,${btoa(text)}`, key }
  } catch {
    return undefined
  }
}
