/**
 * What web views that nobody renews lack, and most phones of our users have such a one: iOS 15.4 and
 * Android's of 98 are the oldest that the app runs on. Nothing else may run before this module.
 */
function add(target: object, members: Record<string, (...given: never[]) => unknown>) {
  for (const [name, value] of Object.entries(members))
    if (!(name in target))
      Object.defineProperty(target, name, { value, writable: true, configurable: true })
}

add(AbortSignal, {
  timeout(time: number) {
    const ending = new AbortController()
    setTimeout(() => ending.abort(new DOMException('No answer in time', 'TimeoutError')), time)
    return ending.signal
  },
})

add(AbortSignal.prototype, {
  throwIfAborted(this: AbortSignal) {
    if (this.aborted) throw this.reason as Error
  },
})

add(URL, {
  canParse(address: string, base?: string) {
    try {
      return !!new URL(address, base)
    } catch {
      return false
    }
  },
})

add(Array.prototype, {
  toReversed(this: unknown[]) {
    return [...this].reverse()
  },
  toSorted(this: unknown[], compare?: (one: unknown, other: unknown) => number) {
    return [...this].sort(compare)
  },
  toSpliced(this: unknown[], ...given: [number, number, ...unknown[]]) {
    const copy = [...this]
    copy.splice(...given)
    return copy
  },
})

add(Element.prototype, {
  checkVisibility(this: Element) {
    return this.getClientRects().length > 0
  },
})

export {}
