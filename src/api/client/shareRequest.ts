const replies = new Map<string, Promise<unknown>>()

/**
 * Shares one request among all callers that use the same `key` at the same time: several blocks of a page often need
 * the same data. Replies are cached until the app closes if `lasts` returns true.
 */
export async function shareRequest<Reply>(
  key: string,
  ask: () => Promise<Reply>,
  lasts: (reply: Reply) => boolean = () => false,
): Promise<Reply> {
  const cachedReply = replies.get(key) as Promise<Reply> | undefined
  const reply = cachedReply ?? ask()
  if (!cachedReply) {
    replies.set(key, reply)
    reply.then(
      (answer) => lasts(answer) || replies.delete(key),
      () => replies.delete(key),
    )
  }
  // Each caller gets a copy that it may change.
  return structuredClone(await reply)
}
