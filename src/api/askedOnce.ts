const running = new Map<string, Promise<unknown>>()

/** Several blocks of a page often ask for the same at once: they share one request. `key` tells it from others. */
export async function askedOnce<Reply>(key: string, ask: () => Promise<Reply>): Promise<Reply> {
  const reply =
    (running.get(key) as Promise<Reply> | undefined) ?? ask().finally(() => running.delete(key))
  running.set(key, reply)
  // Each caller may put a choice of its own in front.
  return structuredClone(await reply)
}
