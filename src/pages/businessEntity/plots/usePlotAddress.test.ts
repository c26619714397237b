import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import { reactive } from 'vue'
import { getAddressByLocation } from '@/api/place/geocoding'
import type { PlotDrawing } from './plotForm'
import { usePlotAddress } from './usePlotAddress'

vi.mock('@/api/place/geocoding', () => ({ getAddressByLocation: vi.fn() }))

const drawPlotAt = (longitude: number) =>
  ({
    features: [{ geometry: { type: 'Polygon', coordinates: [[[longitude, 28]]] } }],
  }) as unknown as PlotDrawing

beforeEach(() => vi.useFakeTimers())
afterEach(() => vi.useRealTimers())

test('a save right after drawing waits for the address, but at most four seconds', async () => {
  const plot = reactive({ address: '' })
  const { typeText, findAddress, waitForAddress } = usePlotAddress(plot)
  const geocoder = vi.mocked(getAddressByLocation)

  geocoder.mockImplementation(
    () =>
      new Promise((resolve) => setTimeout(() => resolve({ formatted_address: '霁塘社区' }), 1000)),
  )
  findAddress(drawPlotAt(113))
  void vi.advanceTimersByTimeAsync(1000)
  await waitForAddress()
  expect(plot.address).toBe('霁塘社区')

  geocoder.mockReturnValue(new Promise(() => {}))
  findAddress(drawPlotAt(112))
  void vi.advanceTimersByTimeAsync(4000)
  await waitForAddress()
  expect(plot.address).toBe('')

  typeText('枫坪村')
  await waitForAddress()
  expect(plot.address).toBe('枫坪村')
})
