const replies = new Map<string, Promise<unknown>>()

/**
 * Several blocks of a page often ask for the same at once: they share one request. `key` tells it from others.
 * A reply of which `lasts` says so serves for as long as the app runs.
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
  // Each caller may put a choice of its own in front.
  return structuredClone(await reply)
}
