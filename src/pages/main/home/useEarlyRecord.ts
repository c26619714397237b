import { type RecordCall, useRecord } from '@/components/page/useRecord'

/** `useRecord` for the home tab's content, whose first request is sent immediately, in parallel with rendering the page. */
export function useEarlyRecord<Data extends object>(call: RecordCall<Data>) {
  let firstResponse: ReturnType<typeof call> | undefined = call()
  // Only prevents an "unhandled rejection" warning: `useRecord` handles the error.
  firstResponse.catch(() => undefined)

  function load() {
    const response = firstResponse ?? call()
    firstResponse = undefined
    return response
  }
  return useRecord(load, { reloadAfterSave: false })
}
