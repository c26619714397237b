/*
 * Checks when a facility creates its implementation, what happens after a failed load, and how a
 * fake takes precedence. The tests run outside a native app, so it is the `browser` function that
 * gets called.
 */
import { expect, test, vi } from 'vitest'
import { facility, fake } from './facility'

interface Torch {
  isOn: () => Promise<boolean>
  turn: (on: boolean) => Promise<string>
}

const implementation: Torch = { isOn: async () => false, turn: async (on) => `turned ${on}` }

test('an implementation is created at the first call and then reused', async () => {
  const browser = vi.fn(() => implementation)
  const torch = facility<Torch>({ native: () => implementation, browser })
  expect(browser).not.toHaveBeenCalled()
  expect(await torch.turn(true)).toBe('turned true')
  expect(await torch.isOn()).toBe(false)
  expect(browser).toHaveBeenCalledOnce()
})

test('retries an implementation that failed to load', async () => {
  // Only the first call rejects; later ones run the function given to `vi.fn`. If the facility
  // kept the rejected promise, the second `isOn` would fail with the same error.
  const browser = vi.fn(() => implementation).mockRejectedValueOnce(new Error('offline'))
  const torch = facility<Torch>({ native: () => implementation, browser })
  await expect(torch.isOn()).rejects.toThrow('offline')
  expect(await torch.isOn()).toBe(false)
})

test('a fake replaces single functions until it is removed', async () => {
  const torch = facility<Torch>({ native: () => implementation, browser: () => implementation })
  const removeFake = fake(torch, { isOn: async () => true })
  // The fake has no `turn`, so that call still reaches the implementation.
  expect([await torch.isOn(), await torch.turn(false)]).toEqual([true, 'turned false'])
  removeFake()
  expect(await torch.isOn()).toBe(false)
})
