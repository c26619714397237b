import { expect, test, vi } from 'vitest'
import { useMark } from './useMark'

/** Mock call whose responses the test triggers. */
function createMockCall() {
  const answers: ((told?: boolean) => void)[] = []
  const ask = vi.fn(() => new Promise<boolean | undefined>((resolve) => answers.push(resolve)))
  return { ask, answers }
}

test('a tap while the state is loading doesn’t set an existing mark again', async () => {
  const change = vi.fn(async (set: boolean) => set)
  const { marked, load, toggle } = useMark(async () => true, change)
  void load()
  await toggle()
  expect(marked.value).toBe(true)
  expect(change).not.toHaveBeenCalled()
  await toggle()
  expect(change).toHaveBeenCalledExactlyOnceWith(false)
})

test('neither an outdated nor an empty response reverts a change', async () => {
  const { ask, answers } = createMockCall()
  const { marked, load, toggle } = useMark(ask, async (set) => set)
  const known = load()
  answers[0]?.(false)
  await known
  const late = load()
  const toggled = toggle()
  await vi.waitFor(() => expect(ask).toHaveBeenCalledTimes(3))
  answers[2]?.()
  answers[1]?.(false)
  await Promise.all([late, toggled])
  expect(marked.value).toBe(true)
})

test('ignores taps while a request is pending', async () => {
  const { ask, answers } = createMockCall()
  const { load, toggle } = useMark(async () => false, ask)
  await load()
  const first = toggle()
  await toggle()
  answers[0]?.(true)
  await first
  expect(ask).toHaveBeenCalledTimes(1)
})
