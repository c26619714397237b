import { useRecord } from '@/components/page/useRecord'

/** A `useRecord` that asks at once: the server thinks while the page is being drawn. */
export function useEarlyRecord<Data extends object>(ask: Parameters<typeof useRecord<Data>>[0]) {
  let first: ReturnType<typeof ask> | undefined = ask()
  // The record hears of its failure.
  first.catch(() => undefined)

  function takeOrAsk() {
    const answer = first ?? ask()
    first = undefined
    return answer
  }
  return useRecord(takeOrAsk)
}
