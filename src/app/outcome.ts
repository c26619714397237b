/** Result of saving: the server's reply, or a refusal with the page's own message. */
export type Outcome = { code: number; msg?: string | null } | Refusal

export interface Refusal {
  refusal: string
  /** The reason has already been shown on the page, so `refusal` is only for a user who has left it. */
  isShown?: boolean
}

/** Outcome of a successful save that has no server response to return. */
export const savedOutcome: Outcome = { code: 200 }

/**
 * Creates the outcome of a failed save, with the page's own message: for when nothing was sent, or the server's message
 * doesn't suit the user.
 */
export const createRefusal = (refusal: string, { isShown = false } = {}): Refusal => ({
  refusal,
  isShown,
})

/**
 * For a request that the server accepts only once: phones repeat a request by themselves if its response is lost, and
 * then get a refusal. If `wasStored` finds out that the first request was stored, the outcome is a success.
 */
export async function acceptRepetition(
  outcome: Outcome,
  wasStored: () => Promise<boolean | undefined>,
) {
  const isRefused = 'refusal' in outcome || outcome.code !== 200
  return isRefused && (await wasStored().catch(() => undefined)) ? savedOutcome : outcome
}

/** Thrown when a step before the request fails, such as a photo upload. The message is for the user. */
export class NotSentError extends Error {}
