import { expect, test, vi } from 'vitest'
import { fake } from '@/device/facility'
import { network, type NetworkType } from '@/device/network'
import { reLaunch } from './pageStack'
import { watchForFirstNetwork } from './start'

vi.mock('./pageStack', () => ({ reLaunch: vi.fn() }))

test('the first connection after a start without one opens the home tab anew, once', async () => {
  let change: (type: NetworkType) => void = () => undefined
  const end = vi.fn()
  const watch = vi.fn((listener: typeof change) => {
    change = listener
    return Promise.resolve(end)
  })

  fake(network, { type: () => Promise.resolve('wifi'), watch })
  await watchForFirstNetwork()
  expect(watch).not.toHaveBeenCalled()

  fake(network, { type: () => Promise.resolve('none'), watch })
  await watchForFirstNetwork()
  change('none')
  expect(reLaunch).not.toHaveBeenCalled()
  change('cellular')
  expect(reLaunch).toHaveBeenCalledWith('/pages/homePage/index/index')
  expect(end).toHaveBeenCalled()
})
