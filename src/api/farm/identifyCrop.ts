import { readReply } from '../client/call'
import { appConfig, authorization } from '../client/serverAddresses'
import { readBody } from '../client/transport'

export interface IdentifiedCrop {
  /** The crop's name. */
  cron_name?: string
  description?: string
}

/**
 * Tells which crop a photo shows; the photo travels as a data URL. Refusals come back unsaid, as the page
 * has words of its own.
 */
export async function identifyCrop(photo: string) {
  const reply = await fetch(`${appConfig.baseUrl.dev}/ai/crop/identify`, {
    method: 'POST',
    headers: { 'Content-Type': 'application/json', ...authorization() },
    body: JSON.stringify({ img_base64: photo }),
    // A photo takes its time over a village's network.
    signal: AbortSignal.timeout(60_000),
  })
  return readReply<IdentifiedCrop | null>(readBody(await reply.text()))
}
