import { useRecord } from '@/components/page/useRecord'

/** `useRecord` whose first request is sent immediately, in parallel with rendering the page. */
export function useEarlyRecord<Data extends object>(ask: Parameters<typeof useRecord<Data>>[0]) {
  let firstResponse: ReturnType<typeof ask> | undefined = ask()
  // `useRecord` handles the error.
  firstResponse.catch(() => undefined)

  function load() {
    const answer = firstResponse ?? ask()
    firstResponse = undefined
    return answer
  }
  return useRecord(load)
}
