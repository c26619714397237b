/** What became of something sent: the server's reply, whose refusal the client tells, or one of the two below. */
export type Outcome = { code: number; msg?: string | null } | { refusal: string }

/** It's stored, though no reply with a code says so. */
export const taken: Outcome = { code: 200 }

/** It isn't stored: nothing was sent, or the reply needs words of the page's own. Empty where the page shows why. */
export const refused = (refusal = ''): Outcome => ({ refusal })

/** Thrown by what comes before the sending, such as a file that no service takes. The message is for the user. */
export class Refused extends Error {}
