/**
 * Adds missing functions (polyfills) for web views that are never updated, which most of our users' phones have. The
 * oldest supported ones are iOS 15.4 and Android WebView 98. This module must run before all others.
 */
function polyfill(target: object, members: Record<string, (...args: never[]) => unknown>) {
  for (const [name, value] of Object.entries(members))
    if (!(name in target))
      Object.defineProperty(target, name, { value, writable: true, configurable: true })
}

polyfill(AbortSignal, {
  timeout(timeMs: number) {
    const abortController = new AbortController()
    setTimeout(
      () => abortController.abort(new DOMException('No answer in time', 'TimeoutError')),
      timeMs,
    )
    return abortController.signal
  },
})

polyfill(AbortSignal.prototype, {
  throwIfAborted(this: AbortSignal) {
    if (this.aborted) throw this.reason as Error
  },
})

polyfill(URL, {
  canParse(url: string, base?: string) {
    try {
      return !!new URL(url, base)
    } catch {
      return false
    }
  },
})

polyfill(Array.prototype, {
  toReversed(this: unknown[]) {
    return [...this].reverse()
  },
  toSorted(this: unknown[], compare?: (one: unknown, other: unknown) => number) {
    return [...this].sort(compare)
  },
  toSpliced(this: unknown[], ...args: [number, number, ...unknown[]]) {
    const copy = [...this]
    copy.splice(...args)
    return copy
  },
})

polyfill(Element.prototype, {
  checkVisibility(this: Element) {
    return this.getClientRects().length > 0
  },
})

export {}
