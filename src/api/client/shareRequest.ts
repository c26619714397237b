const sharedReplies = new Map<string, Promise<unknown>>()

/**
 * Shares one request among all callers that use the same `key` at the same time: several blocks of a page often need
 * the same data. Replies are cached until the app closes if `shouldCache` returns true.
 */
export async function shareRequest<Reply>(
  key: string,
  sendRequest: () => Promise<Reply>,
  shouldCache: (reply: Reply) => boolean = () => false,
): Promise<Reply> {
  const cachedReply = sharedReplies.get(key) as Promise<Reply> | undefined
  const reply = cachedReply ?? sendRequest()
  if (!cachedReply) {
    sharedReplies.set(key, reply)
    reply.then(
      (loadedReply) => shouldCache(loadedReply) || sharedReplies.delete(key),
      () => sharedReplies.delete(key),
    )
  }
  // Each caller gets a copy that it may change.
  return structuredClone(await reply)
}
