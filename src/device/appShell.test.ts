import { Capacitor } from '@capacitor/core'
import { expect, test, vi } from 'vitest'
import { onForegroundChange } from './appShell'

const addListener = vi.hoisted(() =>
  vi.fn((_event: string, _listener: (state: { isActive: boolean }) => void) => Promise.resolve()),
)
vi.mock('@capacitor/app', () => ({ App: { addListener } }))

test('reports only changes of the foreground, not a system dialog that closes over the app', async () => {
  vi.spyOn(Capacitor, 'isNativePlatform').mockReturnValue(true)
  const listener = vi.fn()
  await onForegroundChange(listener)
  for (const isActive of [true, true, false, true, true])
    addListener.mock.lastCall![1]({ isActive })
  expect(listener.mock.calls).toEqual([[false], [true]])
})
