/*
 * Runs uploads and a download against a fake `XMLHttpRequest`, with fake timers for the timeout. A
 * test starts a transfer, waits until `send` was called, then plays the server through `answer`
 * and `move` on the latest request.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { transfer } from './transfer'

/** Latest request. The tests respond to it in place of a server. */
let lastRequest: FakeRequest

class FakeRequest {
  upload: { onprogress?: (event: object) => void } = {}
  status = 0
  responseText = ''
  response = new Blob()
  onload?: () => void
  onerror?: () => void
  onloadend?: () => void
  open = vi.fn()
  setRequestHeader = vi.fn()
  /**
   * Fires `onloadend` as a real request does, so that the transfer clears its timer and its abort
   * listener.
   */
  abort = vi.fn(() => this.onloadend?.())
  send = vi.fn()

  constructor() {
    // eslint-disable-next-line @typescript-eslint/no-this-alias -- the tests need the latest instance
    lastRequest = this
  }

  /**
   * Sets the status and text before the events, because the transfer reads them from the request
   * once `onload` has resolved its promise.
   */
  answer(status: number, responseText = '') {
    Object.assign(this, { status, responseText })
    this.onload?.()
    this.onloadend?.()
  }

  move(loaded: number) {
    this.upload.onprogress?.({ loaded, total: 100, lengthComputable: true })
  }
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('XMLHttpRequest', FakeRequest)
  // Replaces the request of the previous test, whose `send` was already called and would end the
  // wait for the new one too early.
  new FakeRequest()
})
afterEach(() => {
  vi.unstubAllGlobals()
  vi.useRealTimers()
})

async function startUpload(options: { signal?: AbortSignal } = {}) {
  const onProgress = vi.fn()
  const file = new File(['x'], 'field.png')
  const details = { url: '/file', field: 'multipartFile', fields: { kind: '1' }, file }
  const result = transfer.upload({ ...details, onProgress, ...options })
  // Marks the promise as handled: a test may make it fail before it awaits `result`, which would
  // otherwise count as an unhandled rejection.
  result.catch(() => {})
  await vi.waitFor(() => expect(lastRequest.send).toHaveBeenCalled())
  return { result, onProgress }
}

test('an upload sends the form, reports its progress and returns any response', async () => {
  const { result, onProgress } = await startUpload()
  const form = lastRequest.send.mock.calls[0]?.[0] as FormData
  expect([...form.keys()]).toEqual(['kind', 'multipartFile'])
  lastRequest.move(25)
  expect(onProgress).toHaveBeenCalledWith(0.25)
  lastRequest.answer(500, 'full')
  expect(await result).toEqual({ statusCode: 500, text: 'full' })
})

test('a slow upload continues, but fails after a minute without progress', async () => {
  const { result } = await startUpload()
  vi.advanceTimersByTime(59_000)
  lastRequest.move(50)
  // The progress restarted the minute, so 118 seconds in total are fine. One more second completes
  // 60 without progress.
  vi.advanceTimersByTime(59_000)
  expect(lastRequest.abort).not.toHaveBeenCalled()
  vi.advanceTimersByTime(1000)
  await expect(result).rejects.toThrow('stands still')
  expect(lastRequest.abort).toHaveBeenCalled()
})

test('an upload can be cancelled', async () => {
  const abortController = new AbortController()
  const { result } = await startUpload({ signal: abortController.signal })
  abortController.abort()
  await expect(result).rejects.toMatchObject({ name: 'AbortError' })
  expect(lastRequest.abort).toHaveBeenCalled()
})

test('a download fails if the server responds with an error', async () => {
  const result = transfer.download({ url: '/gone.pdf', name: 'gone.pdf' })
  result.catch(() => {})
  await vi.waitFor(() => expect(lastRequest.send).toHaveBeenCalled())
  lastRequest.answer(404)
  await expect(result).rejects.toThrow('404')
})
