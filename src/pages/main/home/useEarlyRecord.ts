import { useRecord } from '@/components/page/useRecord'

/** `useRecord` that sends its first request at once, so that the server works while the page is rendered. */
export function useEarlyRecord<Data extends object>(ask: Parameters<typeof useRecord<Data>>[0]) {
  let first: ReturnType<typeof ask> | undefined = ask()
  // `useRecord` handles the error.
  first.catch(() => undefined)

  function takeOrAsk() {
    const answer = first ?? ask()
    first = undefined
    return answer
  }
  return useRecord(takeOrAsk)
}
