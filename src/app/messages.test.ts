import { beforeEach, expect, test, vi } from 'vitest'
import { closeTopPopup } from './closeTopPopup'
import { loadingText, loadingWhile } from './loadingWhile'
import { confirm, dialogs } from './messages'

/** Returns a promise and the function that resolves it. */
function createDeferred<Result>() {
  let end: (result: Result) => void = () => undefined
  const work = new Promise<Result>((resolve) => (end = resolve))
  return { work, end: (result: Result) => end(result) }
}

beforeEach(() => void vi.useFakeTimers())

test('the loading indicator shows the progress of its task until the task ends', async () => {
  const upload = createDeferred<string>()
  const outcome = loadingWhile('上传 0%', (setText) => {
    setText('上传 50%')
    return upload.work
  })
  expect(loadingText.value).toBe('上传 50%')
  upload.end('7.jpg')
  expect(await outcome).toBe('7.jpg')
  expect(loadingText.value).toBeUndefined()
})

test.each([true, false])(
  'a submitting dialog blocks the back key for 3 seconds, and confirm returns the outcome: %s',
  async (outcome) => {
    const request = createDeferred<boolean>()
    const answer = confirm({ onConfirm: () => request.work })
    void dialogs[0]?.answer(true)
    closeTopPopup()
    expect(dialogs).toHaveLength(1)
    vi.advanceTimersByTime(3000)
    closeTopPopup()
    expect(dialogs).toHaveLength(0)
    request.end(outcome)
    expect(await answer).toBe(outcome)
  },
)

test('a dialog stays open for another try when onConfirm returns false', async () => {
  const onConfirm = vi.fn().mockResolvedValueOnce(false).mockResolvedValueOnce(true)
  const answer = confirm({ onConfirm })
  expect(await dialogs[0]?.answer(true)).toBe(false)
  expect(await dialogs[0]?.answer(true)).toBe(true)
  expect(await answer).toBe(true)
})

test('aborting closeSignal closes only its own dialog, and confirm returns false', async () => {
  const abortController = new AbortController()
  const answer = confirm({ content: '出价金额：600.00?', closeSignal: abortController.signal })
  void confirm({ content: '当前竞价已结束!' })
  abortController.abort()
  expect(await answer).toBe(false)
  expect(dialogs.map(({ content }) => content)).toEqual(['当前竞价已结束!'])
})
