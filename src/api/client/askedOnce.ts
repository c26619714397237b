const replies = new Map<string, Promise<unknown>>()

/**
 * Several blocks of a page often ask for the same thing at once: they share one request, known by its `key`. A reply
 * that `lasts` answers true for is kept until the app closes.
 */
export async function askedOnce<Reply>(
  key: string,
  ask: () => Promise<Reply>,
  lasts: (reply: Reply) => boolean = () => false,
): Promise<Reply> {
  const held = replies.get(key) as Promise<Reply> | undefined
  const reply = held ?? ask()
  if (!held) {
    replies.set(key, reply)
    reply.then(
      (answer) => lasts(answer) || replies.delete(key),
      () => replies.delete(key),
    )
  }
  // Each caller gets a copy that it may change.
  return structuredClone(await reply)
}
