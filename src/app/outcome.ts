/** What became of something that was to be stored: the server's reply, or a refusal in the page's own words. */
export type Outcome = { code: number; msg?: string | null } | Refusal

export interface Refusal {
  refusal: string
  /** Whoever stands there has read why, or knows it: the words are for somebody who has left. */
  isShown?: boolean
}

/** It's stored, though no reply with a code says so. */
export const taken: Outcome = { code: 200 }

/** It isn't stored: nothing was sent, or the reply needs words of the page's own. */
export const refused = (refusal: string, { isShown = false } = {}): Refusal => ({
  refusal,
  isShown,
})

/** Thrown when a step before the sending fails, such as the upload of a photo. The message is for the user. */
export class NeverSent extends Error {}
