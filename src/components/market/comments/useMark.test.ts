import { expect, test, vi } from 'vitest'
import { currentToast } from '@/app/messages'
import { useMark } from './useMark'

/** Creates a mock server call. The test sends its responses by calling the functions in `responders`. */
function createMockCall() {
  const responders: ((isMarked?: boolean) => void)[] = []
  const call = vi.fn(() => new Promise<boolean | undefined>((resolve) => responders.push(resolve)))
  return { call, responders }
}

test('a tap while the state is loading doesn’t repeat an existing like', async () => {
  const changeState = vi.fn(async (isMarked: boolean) => isMarked)
  const { marked, load, toggle } = useMark(async () => true, changeState)
  void load()
  await toggle()
  expect(marked.value).toBe(true)
  expect(changeState).not.toHaveBeenCalled()
  await toggle()
  expect(changeState).toHaveBeenCalledExactlyOnceWith(false)
})

test('keeps a change despite an outdated response and a failed reload', async () => {
  const { call, responders } = createMockCall()
  const { marked, load, toggle } = useMark(call, async (isMarked) => isMarked)
  const firstLoad = load()
  responders[0]?.(false)
  await firstLoad
  const lateLoad = load()
  const change = toggle()
  await vi.waitFor(() => expect(call).toHaveBeenCalledTimes(3))
  responders[2]?.()
  responders[1]?.(false)
  await Promise.all([lateLoad, change])
  expect(marked.value).toBe(true)
})

test('ignores further taps while a change is being saved', async () => {
  const { call, responders } = createMockCall()
  const { load, toggle } = useMark(async () => false, call)
  await load()
  const firstTap = toggle()
  await toggle()
  responders[0]?.(true)
  await firstTap
  expect(call).toHaveBeenCalledTimes(1)
})

test('shows a change that was stored although its response was lost', async () => {
  let isStored = false
  const { marked, load, toggle } = useMark(
    async () => isStored,
    async (isMarked) => {
      isStored = isMarked
      throw new Error('The response was lost')
    },
  )
  await load()
  await toggle()
  expect(marked.value).toBe(true)
  expect(currentToast.value).toBeUndefined()
})
