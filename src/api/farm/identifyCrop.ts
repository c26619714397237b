import { parseReply } from '../client/call'
import { appConfig, getAuthorizationHeader } from '../client/serverAddresses'
import { parseBody } from '../client/transport'

export interface IdentifiedCrop {
  /** The crop's name. */
  cron_name?: string
  description?: string
}

/**
 * Identifies the crop in a photo, which is sent as a data URL. Shows no error messages, because the page has its own.
 */
export async function identifyCrop(photo: string) {
  const reply = await fetch(`${appConfig.baseUrl.dev}/ai/crop/identify`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', ...getAuthorizationHeader() },
    body: JSON.stringify({ img_base64: photo }),
    // Uploading a photo takes long on a slow village network.
    signal: AbortSignal.timeout(60_000),
  })
  return parseReply<IdentifiedCrop | null>(parseBody(await reply.text()))
}
