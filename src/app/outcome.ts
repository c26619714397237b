/** Result of saving: the server's reply, or a refusal with the page's own message. */
export type Outcome = { code: number; msg?: string | null } | Refusal

export interface Refusal {
  refusal: string
  /** The user already knows the reason from the page: `refusal` is shown only if the user has left it. */
  isShown?: boolean
}

/** Stored, although no reply with a code confirms it. */
export const savedOutcome: Outcome = { code: 200 }

/**
 * Creates the outcome of a failed save, with the page's own message: for when nothing was sent, or the server's message
 * doesn't suit the user.
 */
export const createRefusal = (refusal: string, { isShown = false } = {}): Refusal => ({
  refusal,
  isShown,
})

/** Thrown when a step before the request fails, such as a photo upload. The message is for the user. */
export class NotSentError extends Error {}
